#include "game/enemies/helicopter/HelicopterMover.h"

#include "game/enemies/helicopter/HelicopterWayPoint.h"

DESCRIBE(HelicopterMover) {
    FIELDS(Path, MoveSpeed, MoveDampTime, MinRollSpeed, MaxRollSpeed, RollCurve, Rifle1, Rifle2,
           ShootDuration, DelayDuration, AngleLimit);
    NEEDS(Path, Rifle1, Rifle2);
    METHODS(MoveTo, ShootTo, StopAll);
}

void HelicopterMover::Strengthen(float, float damage) {
    Rifle1->DamageMultiplier *= damage;
    Rifle2->DamageMultiplier *= damage;
}

void HelicopterMover::OnDisabled() {
    StopAll();
    StopRoutine(_movement);
}

// ---- Flying. A helicopter that was shot down takes no more orders.
void HelicopterMover::MoveTo(Ref<HelicopterWayPoint> point) {
    if (EnabledSelf()) StartRoutine(_movement, Fly(point));
}

Routine HelicopterMover::Fly(Ref<HelicopterWayPoint> point) {
    constexpr int kSamples = 2000, kPasses = 7;
    constexpr float kTurned = 3, kThere = 0.1f;  // degrees; metres
    const float start = Path->Nearest(Obj().Position(), kSamples, kPasses);
    const float end = Path->Nearest(point->Obj().Position(), kSamples, kPasses);
    const float side = start < end ? 1 : -1;
    const Quat before = Obj().Rotation();
    float cursor = start;
    Vec3 goal = Obj().Position(), speed;
    while (true) {
        bool isMoving = (end - cursor) * side > 0;
        FlyingSpeed = Length(speed);
        MoveDirection = Normalized(speed);
        if (isMoving) {
            cursor = Path->Move(cursor, MoveSpeed * side * Time::Delta);
            goal = Path->At(cursor);
        }
        Vec3 ahead = point->LookAt ? point->LookAt->Forward() : Vec3{};
        float turned = Clamp01(Divide(Path->Nearest(Obj().Position()) - start, end - start));
        Obj().SetRotation(Nlerp(before, LookRotation(ahead), turned));
        Lean();
        Obj().SetPosition(SmoothDamp(Obj().Position(), goal, speed, MoveDampTime / 60, Time::Delta));
        co_await NextFrame{};
        if (!isMoving && Angle(Obj().Forward(), ahead) <= kTurned && Length(goal - Obj().Position()) < kThere)
            break;
    }
    MoveDirection = {};
}

// It leans in the direction of flight.
void HelicopterMover::Lean() {
    constexpr float kMost = 12.5f;  // degrees
    float share = Clamp01(Divide(FlyingSpeed - MinRollSpeed, MaxRollSpeed - MinRollSpeed));
    float lean = Clamp01(RollCurve.At(share)) * kMost;
    Vec3 way = Rotate(Inverse(Obj().Rotation()), MoveDirection);
    Obj().SetRotation(Obj().Rotation() * Euler({way.z * lean, 0, -way.x * lean}));
}

// ---- Firing
void HelicopterMover::ShootTo(Ref<SceneObject> target) {
    if (!EnabledSelf()) return;
    StopAll();
    _shootTarget = target;
    StartRoutine(_volleys, Shoot());
}

Routine HelicopterMover::Shoot() {
    while (_shootTarget) {
        _isTargeting = true;
        co_await Seconds{ShootDuration};
        Rifle1->ActionEnd(false);
        Rifle2->ActionEnd(false);
        _isTargeting = false;
        co_await Seconds{DelayDuration};
        co_await NextFrame{};
    }
    _isTargeting = false;
}

void HelicopterMover::StopAll() {
    StopRoutine(_volleys);
    for (const Ref<Weapon>& rifle : {Rifle1, Rifle2})
        if (rifle) rifle->ActionEnd(false);
    _isTargeting = false;
}

void HelicopterMover::OnFrame() {
    if (!_isTargeting || !_shootTarget) return;
    Aim(*Rifle1);
    Aim(*Rifle2);
}

// A gun fires only while its target is within its limits. Otherwise it would fire through the helicopter.
void HelicopterMover::Aim(Weapon& gun) const {
    constexpr float kDrawnBack = 3;  // to its limits, per second
    SceneObject& barrel = gun.Obj();
    Quat before = barrel.LocalRotation();
    barrel.LookAt(_shootTarget->Position(), Obj().Up());
    Vec3 angles = EulerAngles(barrel.LocalRotation());
    float pitch = AngleBetween(0, angles.x), yaw = AngleBetween(0, angles.y);
    Vec3 held{std::clamp(pitch, -AngleLimit.x, AngleLimit.x), std::clamp(yaw, -AngleLimit.y, AngleLimit.y),
              angles.z};
    bool reaches = held.x == pitch && held.y == yaw;
    if (!reaches) barrel.SetLocalRotation(Nlerp(before, Euler(held), Clamp01(Time::Delta * kDrawnBack)));
    if (reaches == gun.ActionActive()) return;
    if (reaches) gun.ActionStart();
    else gun.ActionEnd(false);
}
