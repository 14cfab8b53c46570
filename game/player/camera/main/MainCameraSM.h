// Decides which camera makes the picture. Each group has one, and the highest group is seen; when it is
// cleared, the next one below comes back:
//     The<MainCameraSM>->SetCamera(view, MainCameraSM::CameraGroups::Cinematic, 0.5f);
#pragma once
#include "engine/render/camera/CameraBrain.h"

class MainCameraSM : public Component {
    COMPONENT(MainCameraSM, Component)
public:
    enum class CameraGroups {
        None = -1,
        Default,  // what the menus see
        Base,     // the player's own camera
        Override,
        Cinematic  // scenes
    };

    Ref<CameraBrain> Brain;  // on the real camera

    Ref<Camera> RenderCamera() const { return Brain ? &Brain->OutputCamera() : nullptr; }

    // The group's camera before gives way. Something without a virtual camera changes nothing. `blendTime`:
    // seconds of the way there.
    void SetCamera(Ref<VirtualCameraBase> camera, CameraGroups group, float blendTime);
    void SetCamera(Ref<SceneObject> object, CameraGroups group, float blendTime);
    void ClearLayer(CameraGroups group, float blend);

    Ref<VirtualCamera> GetActiveLayerCamera() const;  // of the highest group that has a plain one
    int GetActiveGroup() const;                       // that group; -1: none
    Ref<VirtualCameraBase> GetOutputVirtualCamera() const { return Brain ? Brain->ActiveCamera() : nullptr; }
    void SetLookAt(Ref<SceneObject> target, float damping);  // of that camera; below 0: its damping stays

    // ---- For a camera that takes over without a jump
    void SetPositionOfRenderCamera(SceneObject& to) const;
    void CloneParamsOfRenderCamera(VirtualCamera& to) const;

    void OnCreated() override;
    void OnLateFrame() override;

private:
    static constexpr int _layerSize = 100;  // of priority, from group to group
    std::array<Ref<VirtualCameraBase>, 4> _groups;
};
ENUM(MainCameraSM::CameraGroups, None, Default, Base, Override, Cinematic)
