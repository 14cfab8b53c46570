#include "game/player/camera/main/LookAtCamera.h"

DESCRIBE(LookAtCamera) {
    FIELDS(XAxis);
}

void LookAtCamera::OnStarted() {
    _camera = World::FindByTag("MainCamera");
}
void LookAtCamera::OnFrame() {
    if (!_camera) return;
    Vec3 away = Obj().Position() - _camera->Position();
    if (!XAxis) return Obj().SetRotation(LookRotation(away));
    float tilt = EulerAngles(LookRotation(away)).x, roll = EulerAngles(Obj().Rotation()).z;
    Obj().SetRotation(Euler({tilt, Yaw(_camera->Rotation()), roll}));
}
