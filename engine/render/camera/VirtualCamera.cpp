#include "engine/render/camera/VirtualCamera.h"

#include "engine/render/camera/CameraChoice.h"

namespace eng {

DESCRIBE(VirtualCameraBase) {
    FIELDS(Priority);
}
DESCRIBE(VirtualCamera) {
    FIELDS(FieldOfView, LookAt, HorizontalDamping, VerticalDamping, Follow, FollowOffset, FollowDamping,
           Aside);
}

CameraShot Mix(const CameraShot& a, const CameraShot& b, float t) {
    return {{Lerp(a.Place.Position, b.Place.Position, t), Slerp(a.Place.Rotation, b.Place.Rotation, t)},
            Lerp(a.FieldOfView, b.FieldOfView, t)};
}

void VirtualCameraBase::OnEnabled() {
    CameraChoice::Add(*this);
}
void VirtualCameraBase::OnDisabled() {
    CameraChoice::Remove(*this);
}

// The part of the remaining way to cover in this frame: `damping` seconds leave a hundredth of the way.
static float Share(float damping, float seconds) {
    return damping > 0 ? 1 - std::exp(-4.6f * seconds / damping) : 1;
}

CameraShot VirtualCamera::Take(float seconds) {
    bool isNew = std::exchange(_lastFrame, Time::Frame) + 1 < Time::Frame;  // it wasn't shown: no damping
    if (Follow) {
        Vec3 from = Obj().Position(), to = Follow->Position() + FollowOffset;
        Obj().SetPosition(isNew ? to : Lerp(from, to, Share(FollowDamping, seconds)));
    }
    Vec3 way = LookAt ? LookAt->Position() - Obj().Position() : Vec3{};
    if (Length(way) > 1e-5f) {
        Vec3 now = EulerAngles(Obj().Rotation()), wanted = EulerAngles(LookRotation(way));
        now.y += AngleBetween(now.y, wanted.y) * (isNew ? 1 : Share(HorizontalDamping, seconds));
        now.x += AngleBetween(now.x, wanted.x) * (isNew ? 1 : Share(VerticalDamping, seconds));
        Obj().SetRotation(Euler({now.x, now.y, 0}));
    }
    float height = 2 * std::tan(FieldOfView * kRadians / 2);  // of the picture, one metre ahead
    Quat turn = LookRotation({-Aside.x * height, -Aside.y * height, 1});
    return {{Obj().Position(), Obj().Rotation() * turn}, FieldOfView};
}

}  // namespace eng
