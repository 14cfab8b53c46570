#include "game/levels/moments/CinematicCameraTarget.h"

#include "game/core/Services.h"
#include "game/player/camera/main/MainCameraSM.h"

DESCRIBE(CinematicCameraTarget) {
    FIELDS(Duration, Damping, Shake);
    METHODS(SetTarget);
}

void CinematicCameraTarget::SetTarget() {
    The<MainCameraSM>->SetCamera(&Obj(), MainCameraSM::CameraGroups::Cinematic, 1);
}

// From -1 to 1 and back, every four seconds.
static float Swing(double phase) {
    return 1 - std::fabs(float(phase - 4 * std::floor(phase / 4)) - 2);
}
void CinematicCameraTarget::OnFrame() {
    Vec3 sway{Swing(Time::Now) * Shake.x, Swing(Time::Now * 1.15 + 0.5) * Shake.y,
              Swing(Time::Now) * Shake.z};
    Quat target = Euler(startRotation + sway);
    Obj().SetLocalRotation(Nlerp(Obj().LocalRotation(), target, Clamp01(Time::Delta * Damping)));
}
