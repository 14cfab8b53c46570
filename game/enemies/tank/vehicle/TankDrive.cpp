/*
 * Turns stored commands into motion. The command methods keep a heading, and each frame the turn
 * and then the drive bring two speeds nearer to their targets, at limited rates, and move the
 * object by them; the turn comes first, so the step ahead uses the new heading. The distance in a
 * drive command isn't counted down here: for a proper stop the caller must renew it as the tank
 * comes nearer. The stop context remembers the start of a braking between frames.
 */
#include "game/enemies/tank/vehicle/TankDrive.h"

DESCRIBE(TankDrive) {
    FIELDS(TrackPivotLeft, TrackPivotRight, DriveSpeed, DriveAcceleration, DriveDeceleration, MinStopDistance,
           StopDistancePadding, DriveTurnSpeed, DriveTurnMinSpeed, DriveTurnAcceleration,
           DriveTurnDeceleration, DriveTurnSlowAngle, StayTurnSpeed, StayTurnMinSpeed, StayTurnAcceleration,
           StayTurnDeceleration, StayTurnSlowAngle, ReachDistance, PassThroughReachDistance, TurnTolerance,
           MaxDriveAngle);
    METHODS(StopDrive, StopTurn, ResetState);
}

static constexpr float kStill = 0.0001f;  // speeds and steps below this count as zero

// ---- Commands
void TankDrive::TurnToDirectionInternal(Vec3 direction, bool turnInPlace, TurnTypes turnType) {
    Vec3 flat = Flat(direction);
    // A direction too short to use clears the former command instead of keeping it.
    if (!HasDirection(flat)) return StopTurn();
    _turnCommand = {true, Normalized(flat), turnInPlace, turnType};
}
void TankDrive::TurnToDirection(Vec3 direction, bool turnInPlace) {
    TurnToDirectionInternal(direction, turnInPlace, TurnTypes::Center);
}
void TankDrive::TurnToDirectionByLeftTrack(Vec3 direction, bool turnInPlace) {
    TurnToDirectionInternal(direction, turnInPlace, TurnTypes::LeftTrack);
}
void TankDrive::TurnToDirectionByRightTrack(Vec3 direction, bool turnInPlace) {
    TurnToDirectionInternal(direction, turnInPlace, TurnTypes::RightTrack);
}
void TankDrive::TurnToDirectionByTrack(Vec3 direction, bool turnInPlace) {
    float side = SignedAngle(Obj().Forward(), Flat(direction));
    TurnToDirectionInternal(direction, turnInPlace,
                            side < 0   ? TurnTypes::LeftTrack
                            : side > 0 ? TurnTypes::RightTrack
                                       : TurnTypes::Center);
}

void TankDrive::DriveToDirection(Vec3 direction, float distanceToTarget, bool shouldSlowDown) {
    Vec3 flat = Flat(direction);
    if (!HasDirection(flat)) return StopDrive();
    _driveCommand = {true, Normalized(flat), distanceToTarget, shouldSlowDown};
}

void TankDrive::ResetState() {
    // This makes the stop sudden; the cleared commands alone would let both speeds run down.
    CurrentMoveSpeed = CurrentRotateSpeed = 0;
    StopDrive();
    StopTurn();
    ResetDriveStopContext();
}

// ---- Questions
float TankDrive::AngleTo(Vec3 direction) const {
    Vec3 flat = Flat(direction);
    return HasDirection(flat) ? Angle(Obj().Forward(), flat) : 0;
}
bool TankDrive::IsAlignedToDirection(Vec3 direction) const {
    return AngleTo(direction) <= TurnTolerance;
}
bool TankDrive::NeedTurnBeforeMove(Vec3 direction) const {
    return AngleTo(direction) > MaxDriveAngle;
}
bool TankDrive::IsPointReached(float distanceToTarget, bool shouldSlowDown) const {
    return distanceToTarget <= (shouldSlowDown ? ReachDistance : PassThroughReachDistance);
}
float TankDrive::GetStopDistance() const {
    // From v * v / (2 * a): at 3 m/s and 4 m/s² it is 9 / 8 = 1.125 metres, with the default
    // padding 1.325.
    float braking = Divide(CurrentMoveSpeed * CurrentMoveSpeed, 2 * DriveDeceleration);
    return std::max(MinStopDistance, braking) + StopDistancePadding;
}
float TankDrive::GetTargetRotateSpeed(float angle, float maxSpeed, float minSpeed, float slowAngle) {
    if (angle <= 0.01f) return 0;
    if (slowAngle <= 0 || angle >= slowAngle) return maxSpeed;
    // With 10 and 30 as speeds, 7.5 degrees left of 30 give a root of 0.5 and so a speed of 20.
    return Lerp(minSpeed, maxSpeed, std::sqrt(angle / slowAngle));
}

// ---- Turning
float TankDrive::UpdateMoveSpeed(float target, float rate) {
    return CurrentMoveSpeed = MoveToward(CurrentMoveSpeed, target, rate * Time::Delta);
}
float TankDrive::UpdateRotateSpeed(float target, float rate) {
    return CurrentRotateSpeed = MoveToward(CurrentRotateSpeed, target, rate * Time::Delta);
}

Ref<SceneObject> TankDrive::GetTurnPivot(TurnTypes type) const {
    return type == TurnTypes::LeftTrack    ? TrackPivotLeft
           : type == TurnTypes::RightTrack ? TrackPivotRight
                                           : nullptr;
}

void TankDrive::Turn(float degrees, TurnTypes type) {
    if (std::fabs(degrees) <= kStill) return;
    Ref<SceneObject> pivot = GetTurnPivot(type);
    Obj().TurnAround(pivot ? pivot->Position() : Obj().Position(), {0, 1, 0}, degrees);
}

void TankDrive::UpdateTurn() {
    if (!_turnCommand.HasCommand) {
        if (std::fabs(CurrentRotateSpeed) > kStill) UpdateRotateSpeed(0, DriveTurnDeceleration);
        // Without a command it turns on about its centre until the speed has run down.
        return Turn(CurrentRotateSpeed * Time::Delta, TurnTypes::Center);
    }
    bool stays = _turnCommand.TurnInPlace;
    float left = SignedAngle(Obj().Forward(), _turnCommand.Direction);
    float target = GetTargetRotateSpeed(
        Angle(Obj().Rotation(), LookRotation(_turnCommand.Direction)), stays ? StayTurnSpeed : DriveTurnSpeed,
        stays ? StayTurnMinSpeed : DriveTurnMinSpeed, stays ? StayTurnSlowAngle : DriveTurnSlowAngle);
    target = std::copysign(target, left);
    bool turnsAway = std::fabs(target) > kStill && std::fabs(CurrentRotateSpeed) > kStill &&
                     (target < 0) != (CurrentRotateSpeed < 0);
    // Still spinning the wrong way, it must brake to 0 before it can speed up toward the goal.
    if (turnsAway) target = 0;
    bool speedsUp = std::fabs(target) > std::fabs(CurrentRotateSpeed);
    float acceleration = stays ? StayTurnAcceleration : DriveTurnAcceleration;
    float deceleration = stays ? StayTurnDeceleration : DriveTurnDeceleration;
    float step = UpdateRotateSpeed(target, speedsUp ? acceleration : deceleration) * Time::Delta;
    float reach = std::fabs(step);
    // No step goes past the goal: at 30 degrees a second and 0.02 seconds it may turn 0.6, but
    // with 0.4 left it turns 0.4. While it spins the wrong way, it follows its spin.
    Turn(turnsAway ? step : std::clamp(left, -reach, reach), _turnCommand.TurnType);
}

// ---- Driving
void TankDrive::UpdateDrive() {
    float target = 0;
    if (_driveCommand.HasCommand) {
        float off = Angle(Obj().Forward(), _driveCommand.Direction);
        // Facing 15 degrees off with a limit of 45, it drives at two thirds of the speed; from 45
        // on it waits for the turn.
        target = (MaxDriveAngle > 0 ? Clamp01(1 - off / MaxDriveAngle) : 1) * BaseSpeed();
    } else {
        // The next order must measure a braking of its own.
        ResetDriveStopContext();
    }
    UpdateMoveSpeed(target, target > CurrentMoveSpeed ? DriveAcceleration : DriveDeceleration);
    if (CurrentMoveSpeed > kStill)
        Obj().SetPosition(Obj().Position() + Obj().Forward() * (CurrentMoveSpeed * Time::Delta));
}

// Before a stop the speed falls in proportion to the distance left.
float TankDrive::BaseSpeed() {
    float distance = _driveCommand.DistanceToTarget;
    if (!_driveCommand.ShouldSlowDown) {
        ResetDriveStopContext();
        return DriveSpeed;
    }
    DriveStopContext& stop = _driveStopContext;
    if (!stop.IsActive) {
        if (distance > GetStopDistance()) return DriveSpeed;
        // Kept once, so the speed falls evenly: begun at 1.2 metres and 3 m/s, it is 1.5 at 0.6.
        // The speed is at least DriveSpeed, since a tank that starts from rest this near would
        // otherwise get a target of 0 and never move.
        stop = {true, std::max(distance, 0.0001f), std::max(DriveSpeed, CurrentMoveSpeed)};
    }
    return stop.StartSpeed * Clamp01(distance / stop.StartDistance);
}
