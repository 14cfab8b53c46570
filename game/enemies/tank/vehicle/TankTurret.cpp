/*
 * Turns the turret sideways and the gun up and down, each with its own speed. Each frame the sway
 * is worked out first, then the kind of aim decides: without one the gun holds a remembered pitch
 * plus the sway, in the default pose both parts go back to their rest directions, and with a
 * target they follow it. The turret turns in world space, the gun in its local space, so the gun's
 * pitch is read back from its local rotation. IsAimed measures the same directions that Aim steers
 * by.
 */
#include "game/enemies/tank/vehicle/TankTurret.h"

#include "game/enemies/tank/vehicle/TankDrive.h"
#include "game/enemies/tank/vehicle/TankVehicle.h"

DESCRIBE(TankTurret) {
    FIELDS(Parent, TurretTransform, GunTransform, AimOrigin, TurretForwardAxis, TurretYawAxis, GunForwardAxis,
           GunPitchAxis, YawSpeed, YawMinSpeed, YawAcceleration, YawDeceleration, YawSlowAngle, PitchSpeed,
           PitchMinSpeed, PitchAcceleration, PitchDeceleration, PitchSlowAngle, PitchStartYawTolerance,
           MinPitch, MaxPitch, SwayPitchFromMove, SwayPitchFromTurn, SwayMaxPitch, SwaySpring, SwayDamping);
    NEEDS(TurretTransform);
    METHODS(SetTarget, ResetTarget, ResetPose);
}

using Axes = TankTurret::AxisDirections;

static Vec3 GetLocalAxisVector(Axes axis) {
    // The enum's value is the index, so the order here must match AxisDirections.
    constexpr Vec3 kAxes[] = {{1, 0, 0}, {-1, 0, 0}, {0, 1, 0}, {0, -1, 0}, {0, 0, 1}, {0, 0, -1}};
    return kAxes[size_t(axis)];
}
static Vec3 GetAxisVector(const SceneObject& part, Axes axis) {
    return Rotate(part.Rotation(), GetLocalAxisVector(axis));
}
static Vec3 FlattenOn(Vec3 axis, Vec3 v) {
    // Takes away the part of v along the axis, which must have length 1: (1, 2, 0) on the y axis
    // becomes (1, 0, 0).
    return v - axis * Dot(v, axis);
}
// The angle about the axis from one direction to the other; 0 if either of them lies along the axis.
static float AngleAbout(Vec3 axis, Vec3 from, Vec3 to) {
    Vec3 a = FlattenOn(axis, from), b = FlattenOn(axis, to);
    return !TankDrive::HasDirection(a) || !TankDrive::HasDirection(b) ? 0 : SignedAngle(a, b, axis);
}

void TankTurret::Init(Ref<TankVehicle> tank) {
    _tank = tank;
    _nonePitch = GetCurrentGunPitch();
    if (Parent) TurretTransform->SetParentKeepingWorld(Parent.Get());
}

void TankTurret::ResetTarget() {
    _aimContext = {};
    // The gun stays at the pitch it has now instead of dropping to its rest pose.
    _nonePitch = GetCurrentGunPitch();
}

// ---- Where it looks, and where it should
Vec3 TankTurret::GetTurretForward() const {
    return GetAxisVector(*TurretTransform, TurretForwardAxis);
}

Vec3 TankTurret::GetAimDirection(Vec3 origin) const {
    switch (_aimContext.TargetType) {
        case AimTargetTypes::Direction: return Normalized(_aimContext.TargetDirection);
        case AimTargetTypes::Position: return Normalized(_aimContext.TargetPosition - origin);
        case AimTargetTypes::Transform:
            // A target that has gone gives no direction, and Aim then leaves both parts as they
            // are.
            return _aimContext.Target ? Normalized(_aimContext.Target->Position() - origin) : Vec3{};
        default: return {};
    }
}
Vec3 TankTurret::GetPitchOriginPosition() const {
    return (AimOrigin ? AimOrigin : GunTransform ? GunTransform : TurretTransform)->Position();
}

float TankTurret::GetYawAngleToTarget(Vec3 worldDirection) const {
    return AngleAbout(GetAxisVector(*TurretTransform, TurretYawAxis), GetTurretForward(), worldDirection);
}
float TankTurret::GetPitchAngleToTarget(Vec3 worldDirection) const {
    if (!GunTransform) return 0;
    return AngleAbout(GetAxisVector(*GunTransform, GunPitchAxis),
                      GetAxisVector(*GunTransform, GunForwardAxis), Normalized(worldDirection));
}

bool TankTurret::IsAimed(float yawTolerance, float pitchTolerance) const {
    if (!HasAim()) return false;
    Vec3 yawWay = GetAimDirection(TurretTransform->Position());
    Vec3 pitchWay = GetAimDirection(GetPitchOriginPosition());
    // A target right at the pivot can't be faced, so it counts as aimed and nobody waits for it.
    if (!TankDrive::HasDirection(yawWay) || !TankDrive::HasDirection(pitchWay)) return true;
    return std::fabs(GetYawAngleToTarget(yawWay)) <= yawTolerance &&
           std::fabs(GetPitchAngleToTarget(pitchWay)) <= pitchTolerance;
}

float TankTurret::GetCurrentGunPitch() const {
    if (!GunTransform) return 0;
    Vec3 rest = GetLocalAxisVector(GunForwardAxis);
    return AngleAbout(GetLocalAxisVector(GunPitchAxis), rest, Rotate(GunTransform->LocalRotation(), rest));
}
float TankTurret::GetGunPitchToDirection(Vec3 worldDirection) const {
    // In the frame of the gun's parent the angle can be compared with GetCurrentGunPitch and with
    // the limits.
    const SceneObject& frame = GunTransform->Parent() ? *GunTransform->Parent() : *TurretTransform;
    return AngleAbout(GetLocalAxisVector(GunPitchAxis), GetLocalAxisVector(GunForwardAxis),
                      Rotate(Inverse(frame.Rotation()), Normalized(worldDirection)));
}

Vec3 TankTurret::GetDefaultYawDirection() const {
    Vec3 ahead = GetLocalAxisVector(TurretForwardAxis);
    return TurretTransform->Parent() ? Rotate(TurretTransform->Parent()->Rotation(), ahead) : ahead;
}

// To face a target exactly behind, the part turns about the yaw axis, never overhead.
Quat TankTurret::GetWorldRotationToDirection(const SceneObject& part, Axes axis, Vec3 worldDirection) const {
    Vec3 now = GetAxisVector(part, axis), goal = Normalized(worldDirection);
    Quat turn =
        Dot(now, goal) < -0.9999f ? AxisAngle(GetAxisVector(part, TurretYawAxis), 180) : FromTo(now, goal);
    return turn * part.Rotation();
}

// ---- Turning
void TankTurret::UpdateYawSpeed(float target) {
    // The speed has no sign here: the goal rotation gives the way, so below the target means
    // speeding up.
    float rate = CurrentYawSpeed < target ? YawAcceleration : YawDeceleration;
    CurrentYawSpeed = MoveToward(CurrentYawSpeed, target, rate * Time::Delta);
}
void TankTurret::UpdatePitchSpeed(float target) {
    float rate = CurrentPitchSpeed < target ? PitchAcceleration : PitchDeceleration;
    CurrentPitchSpeed = MoveToward(CurrentPitchSpeed, target, rate * Time::Delta);
}

void TankTurret::UpdateYaw(Vec3 worldDirection) {
    Vec3 way = FlattenOn(GetAxisVector(*TurretTransform, TurretYawAxis), worldDirection);
    // Straight along the yaw axis there is no side to turn to; the turret stands while its speed
    // runs down.
    if (!TankDrive::HasDirection(way)) return UpdateYawSpeed(0);
    float left = std::fabs(GetYawAngleToTarget(way));
    UpdateYawSpeed(TankDrive::GetTargetRotateSpeed(left, YawSpeed, YawMinSpeed, YawSlowAngle));
    Quat goal = GetWorldRotationToDirection(*TurretTransform, TurretForwardAxis, way);
    TurretTransform->SetRotation(
        TurnToward(TurretTransform->Rotation(), goal, CurrentYawSpeed * Time::Delta));
}

void TankTurret::UpdatePitch(float pitch) {
    if (!GunTransform) return;
    // A target beyond the limits leaves the gun at the limit, while IsAimed still measures the
    // true angle.
    pitch = std::clamp(pitch, MinPitch, MaxPitch);
    float left = std::fabs(pitch - GetCurrentGunPitch());
    UpdatePitchSpeed(TankDrive::GetTargetRotateSpeed(left, PitchSpeed, PitchMinSpeed, PitchSlowAngle));
    Quat goal = AxisAngle(GetLocalAxisVector(GunPitchAxis), pitch);
    GunTransform->SetLocalRotation(
        TurnToward(GunTransform->LocalRotation(), goal, CurrentPitchSpeed * Time::Delta));
}

// ---- Each frame
void TankTurret::OnFrame() {
    // Runs in each mode, so that the last speed stays current and the sway dies away while it
    // aims.
    Sway();
    switch (_aimContext.TargetType) {
        case AimTargetTypes::None: return UpdatePitch(_nonePitch + _swayPitch);
        case AimTargetTypes::DefaultPose: UpdateYaw(GetDefaultYawDirection()); return UpdatePitch(_swayPitch);
        default: Aim();
    }
}

void TankTurret::Sway() {
    float seconds = Time::Delta;
    if (seconds <= 0 || !_tank) return;
    const TankDrive& drive = *_tank->Drive;
    // From 1 to 1.04 m/s in 0.02 seconds is 2 m/s²; with a positive SwayPitchFromMove, speeding up
    // pulls the pitch below 0 and braking above it.
    float acceleration = (drive.CurrentMoveSpeed - _lastMoveSpeed) / seconds;
    _lastMoveSpeed = drive.CurrentMoveSpeed;
    float target = 0;
    if (!HasAim())
        target = std::clamp(
            -acceleration * SwayPitchFromMove - std::fabs(drive.CurrentRotateSpeed) * SwayPitchFromTurn,
            -SwayMaxPitch, SwayMaxPitch);
    // A damped spring; the velocity goes first and the pitch uses the new one. With a spring of
    // 50, a target of 2 and rest at 0, 0.02 seconds give a velocity of 2 and a pitch of 0.04.
    _swayPitchVelocity += seconds * (SwaySpring * (target - _swayPitch) - _swayPitchVelocity * SwayDamping);
    _swayPitch = std::clamp(_swayPitch + seconds * _swayPitchVelocity, -SwayMaxPitch, SwayMaxPitch);
}

void TankTurret::Aim() {
    Vec3 yawWay = GetAimDirection(TurretTransform->Position());
    Vec3 pitchWay = GetAimDirection(GetPitchOriginPosition());
    if (!TankDrive::HasDirection(yawWay) || !TankDrive::HasDirection(pitchWay)) return;
    // Measured before the turret turns this frame; the gun waits until the turret is near enough.
    bool isNear = std::fabs(GetYawAngleToTarget(yawWay)) <= PitchStartYawTolerance;
    UpdateYaw(yawWay);
    if (isNear) UpdatePitch(GetGunPitchToDirection(pitchWay));
    else UpdatePitchSpeed(0);
}
