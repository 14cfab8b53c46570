#include "game/enemies/drone/Quadrocopter.h"

DESCRIBE(Quadrocopter) {
    FIELDS(Rotors, RotorsSpeed, FollowTarget, LookAimTarget, AimTarget, ForwardPID, StrafePID, HeightPID,
           InputSmooth, RollsSpeed, MaxRolls, YawSpeed, YawChangeSpeed, HeightSpeed, MoveSpeed, NoisePower,
           NoiseTime, PIDDebugX, PIDDebugZ, PIDGraphScaleX, PIDGraphScaleY, PIDDebugUpdateDelay);
    METHODS(MoveTo, Follow);
}

void Quadrocopter::MoveTo(Vec3 position) {
    FollowTarget = nullptr;
    _targetPosition = position;
}
void Quadrocopter::Follow(Ref<SceneObject> target) {
    if (!target) _targetPosition = Obj().Position();
    FollowTarget = target;
}

Vec3 Quadrocopter::FindLookDirection() const {
    Vec3 place = Obj().Position();
    if (FollowTarget) {
        const SceneObject& aim = LookAimTarget && AimTarget ? *AimTarget : *FollowTarget;
        return aim.Position() - place + FollowTarget->Forward();
    }
    Vec3 way = _targetPosition - place;
    return Length(way) > 1 ? way : _lookTarget;
}

Vec3 Quadrocopter::Drift() {
    _noiseTime += Divide(Time::Delta, NoiseTime);
    if (_noiseTime > 1) _noiseTime = 0;
    return Vec3{-1, 0, 0} * std::sin(_noiseTime * 180 * kRadians) * NoisePower;
}

void Quadrocopter::OnFrame() {
    float seconds = Time::Delta;
    if (seconds <= 0) return;
    _lookTarget = FindLookDirection();
    Vec3 goal = FollowTarget ? FollowTarget->Position() : _targetPosition;
    Vec3 way = goal - Obj().Position() + Drift();
    Vec3 input{StrafePID.Update(way.x, seconds), HeightPID.Update(way.y, seconds),
               ForwardPID.Update(way.z, seconds)};
    _inputSmooth = Lerp(_inputSmooth, input, Clamp01(seconds * InputSmooth));
    Tilt();
    Vec3 ahead = Flat(_lookTarget);
    Turn(Length(ahead) > 1e-5f ? SignedAngle({0, 0, 1}, ahead) : 0);
    Vec3 up = Rotate(Obj().Rotation(), {0, 1, 0});
    _thrustVector = Lerp(_thrustVector, Flat(up), Clamp01(seconds * 20));
    Vec3 climb{0, _inputSmooth.y * HeightSpeed, 0};
    Obj().SetPosition(Obj().Position() + (climb + _thrustVector * MoveSpeed) * seconds);
    TurnRotors();
    PIDDebugUpdate();
}

void Quadrocopter::PIDDebugUpdate() {
    constexpr size_t kPoints = 128;
    if (!FollowTarget || !PIDDebugX || !PIDDebugZ) return;
    _PIDDebugUpdateTimer += Time::Delta;
    if (_PIDDebugUpdateTimer < PIDDebugUpdateDelay) return;
    _PIDDebugUpdateTimer = 0;
    Vec3 way = FollowTarget->Position() - Obj().Position();
    auto plot = [&](UILineRenderer& line, std::vector<Vec2>& points, float offset) {
        points.resize(kPoints);
        std::rotate(points.begin(), points.begin() + 1, points.end());
        points.back().y = PIDGraphScaleY * offset;
        for (size_t i = 0; i < kPoints; ++i) points[i].x = PIDGraphScaleX * float(i);
        line.SetPositions(points);
    };
    plot(*PIDDebugX, _pidDebugPointsX, way.x);
    plot(*PIDDebugZ, _pidDebugPointsZ, way.z);
}

void Quadrocopter::Tilt() {
    float step = RollsSpeed * Time::Delta;
    Quat turn = Euler({_inputSmooth.z * step, 0, -_inputSmooth.x * step}) * Obj().Rotation();
    Vec3 angles = EulerAngles(turn);
    angles.x = std::clamp(AngleBetween(0, angles.x), -MaxRolls, MaxRolls);
    angles.z = std::clamp(AngleBetween(0, angles.z), -MaxRolls, MaxRolls);
    Obj().SetRotation(Euler(angles));
}

void Quadrocopter::Turn(float heading) {
    constexpr float kFullInputAt = 160;  // degrees off
    float error = AngleBetween(EulerAngles(Obj().Rotation()).y, heading);
    float wanted = std::clamp(error / kFullInputAt, -1.f, 1.f);
    _yawVector = MoveToward(_yawVector, wanted, Time::Delta * YawChangeSpeed);
    Yaw(_yawVector);
}
void Quadrocopter::Yaw(float input) {
    float turn = std::clamp(input, -1.f, 1.f) * YawSpeed * Time::Delta;
    Obj().SetRotation(AxisAngle({0, 1, 0}, turn) * Obj().Rotation());
}

void Quadrocopter::TurnRotors() {
    for (size_t i = 0; i < Rotors.size(); ++i) {
        float turn = RotorsSpeed * Time::Delta * (i < 2 ? 1.f : -1.f);
        Rotors[i]->SetLocalRotation(Normalized(Rotors[i]->LocalRotation() * AxisAngle({0, 1, 0}, turn)));
    }
}
