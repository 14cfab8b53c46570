// Stands on the real camera and shows what the virtual camera with the highest priority sees.
#pragma once
#include "engine/render/camera/Camera.h"
#include "engine/render/camera/VirtualCamera.h"

namespace eng {

struct CameraBlend {  // the blend time from one camera to another; null means any camera
    Ref<VirtualCameraBase> From, To;
    float Seconds = 1;
};
RECORD(CameraBlend, From, To, Seconds)

class CameraBrain : public Component {
    COMPONENT(CameraBrain, Component)
public:
    float DefaultBlendTime = 1;  // seconds of game time from one camera to the next; read when it begins
    std::vector<CameraBlend> Blends;
    bool ManualUpdate = false;  // true: someone calls Update once in each late frame

    // Chooses, blends and places the real camera. Without a virtual camera, the real one stays as it is.
    void Update();
    Camera& OutputCamera() const { return *_camera; }  // throws when its object has none
    // The virtual camera that is shown or blended to; null when there is none.
    VirtualCameraBase* ActiveCamera() const { return _active.Get(); }
    bool IsBlending() const { return _elapsed < _duration; }

    void OnCreated() override;
    void OnLateFrame() override;

private:
    void Begin(VirtualCameraBase& next);
    bool IsDizzy(const VirtualCameraBase& next, float seconds) const;
    float BlendTime(const VirtualCameraBase* from, const VirtualCameraBase* to) const;

    Ref<Camera> _camera;
    Ref<VirtualCameraBase> _active, _before;  // _before: the camera that the picture is leaving
    CameraShot _from, _shown;                 // where the blend began; the last picture, without shakes
    float _elapsed = 0, _duration = 0;
    bool _hasShown = false;
};

}  // namespace eng
