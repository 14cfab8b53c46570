#include "game/core/components/movers/AxisRotator.h"

DESCRIBE(AxisRotator) {
    FIELDS(Speeds, StopAtZero, MaxStopTime);
    METHODS(Play, Stop);
}

void AxisRotator::OnFrame() {
    if (IsPlaying) return Obj().SetLocalRotation(Obj().LocalRotation() * Euler(Speeds * Time::Delta));
    if (!StopAtZero) return;
    Vec3 angles = EulerAngles(Obj().Rotation());
    Obj().SetRotation(Euler({RotateAxisToZero(angles.x, Speeds.x), RotateAxisToZero(angles.y, Speeds.y),
                             RotateAxisToZero(angles.z, Speeds.z)}));
}

// Keeps the direction of the turn. Each frame covers the same fraction of the remaining angle.
float AxisRotator::RotateAxisToZero(float angle, float speed) const {
    float rest = speed > 0 ? 360 - angle : angle;
    if (speed == 0 || angle == 0) return angle;
    float part = Progress(Time::Delta, MaxStopTime);
    if (part >= 1) return 0;
    return speed > 0 ? angle + rest * part : angle - rest * part;
}
