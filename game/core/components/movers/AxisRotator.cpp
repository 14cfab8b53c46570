#include "game/core/components/movers/AxisRotator.h"

DESCRIBE(AxisRotator) {
    FIELDS(Speeds, StopAtZero, MaxStopTime);
    METHODS(Play, Stop);
}

void AxisRotator::OnFrame() {
    if (IsPlaying) return Obj().SetLocalRotation(Obj().LocalRotation() * Euler(Speeds * Time::Delta));
    if (!StopAtZero) return;
    Vec3 angles = EulerAngles(Obj().Rotation());
    // Past 90 degrees about x, these angles turn y and z round and count x back.
    if (Speeds.x != 0 && Speeds.z == 0 && angles.z > 90 && angles.z < 270)
        angles = {180 - angles.x, angles.y + 180, angles.z + 180};
    Obj().SetRotation(Euler({RotateAxisToZero(angles.x, Speeds.x), RotateAxisToZero(angles.y, Speeds.y),
                             RotateAxisToZero(angles.z, Speeds.z)}));
}

// Keeps the direction of the turn. Each frame covers the same fraction of the remaining angle.
float AxisRotator::RotateAxisToZero(float angle, float speed) const {
    angle = std::fmod(angle + 360, 360.f);
    float rest = speed > 0 ? 360 - angle : angle;
    if (speed == 0 || angle == 0) return angle;
    float part = Progress(Time::Delta, MaxStopTime);
    if (part >= 1) return 0;
    return speed > 0 ? angle + rest * part : angle - rest * part;
}
