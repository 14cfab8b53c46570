// Decides which camera makes the picture. Each group has one camera, and the highest group is shown. When
// that group is cleared, the next one below is shown again:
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

    // Replaces the group's previous camera. An object without a virtual camera changes nothing. `blendTime`:
    // seconds until the new view is reached.
    void SetCamera(Ref<VirtualCameraBase> camera, CameraGroups group, float blendTime);
    void SetCamera(Ref<SceneObject> object, CameraGroups group, float blendTime);
    void ClearLayer(CameraGroups group, float blend);

    Ref<VirtualCamera> GetActiveLayerCamera() const;  // of the highest group with a VirtualCamera
    int GetActiveGroup() const;                       // that group; -1: none
    Ref<VirtualCameraBase> GetOutputVirtualCamera() const { return Brain ? Brain->ActiveCamera() : nullptr; }
    void SetLookAt(Ref<SceneObject> target, float damping);  // of that camera; `damping` below 0: unchanged

    // ---- For a camera that takes over without a jump
    void SetPositionOfRenderCamera(SceneObject& to) const;
    void CloneParamsOfRenderCamera(VirtualCamera& to) const;

    void OnCreated() override;
    void OnLateFrame() override;

private:
    static constexpr int _layerSize = 100;  // difference in priority between groups
    std::array<Ref<VirtualCameraBase>, 4> _groups;
};
ENUM(MainCameraSM::CameraGroups, None, Default, Base, Override, Cinematic)
