#include "engine/render/camera/CameraBrain.h"

#include "engine/render/camera/CameraChoice.h"
#include "engine/render/camera/ImpulseSource.h"

namespace eng {

DESCRIBE(CameraBrain) {
    FIELDS(DefaultBlendTime, Blends, ManualUpdate);
    METHODS(Update);
}

void CameraBrain::OnCreated() {
    _camera = Obj().GetComponent<Camera>();
}

void CameraBrain::OnLateFrame() {
    if (!ManualUpdate) Update();
}

float CameraBrain::BlendTime(const VirtualCameraBase* from, const VirtualCameraBase* to) const {
    for (const CameraBlend& blend : Blends)
        if ((!blend.From || blend.From.Get() == from) && (!blend.To || blend.To.Get() == to))
            return blend.Seconds;
    return DefaultBlendTime;
}

// Would the blend turn too fast, such as from a face to behind the back at once? Then a cut is clearer.
bool CameraBrain::IsDizzy(const VirtualCameraBase& next, float seconds) const {
    constexpr float kFastest = 200;  // degrees a second
    return Angle(_shown.Place.Rotation, next.Obj().Rotation()) > kFastest * seconds;
}

// When a blend is interrupted, the next one starts from the picture that it had reached.
void CameraBrain::Begin(VirtualCameraBase& next) {
    _before = IsBlending() ? nullptr : _active.Get();
    _from = _shown;
    _duration = std::exchange(_hasShown, true) ? BlendTime(_active.Get(), &next) : 0;
    if (IsDizzy(next, _duration)) _duration = 0;
    _elapsed = 0;
    _active = &next;
}

void CameraBrain::Update() {
    VirtualCameraBase* best = CameraChoice::Best();
    if (!best) return;
    if (best != _active.Get()) Begin(*best);
    else _elapsed = std::min(_elapsed + Time::Delta, _duration);
    _shown = best->Take(Time::Delta);
    if (IsBlending()) {
        if (_before && _before->IsLive()) _from = _before->Take(Time::Delta);
        _shown = Mix(_from, _shown, SmoothStep(Progress(_elapsed, _duration)));
    }
    Pose shake = ImpulseSource::Felt(_shown.Place.Position);
    _camera->Obj().SetPose(_shown.Place * shake);
    _camera->FieldOfView = _shown.FieldOfView;
}

}  // namespace eng
