#include "game/enemies/drone/QuadrocopterBot.h"

#include "engine/math/Random.h"
#include "engine/physics/Rigidbody.h"
#include "game/enemies/drone/QuadrocopterCombatPoint.h"

DESCRIBE(QuadrocopterBot) {
    FIELDS(CombatPoint, Controlled, Stand, Health, ShootTarget, DeadEvent);
    NEEDS(Controlled, Stand);
    METHODS(MoveTo);
}

// ---- It comes and fights
void QuadrocopterBot::Strengthen(float health, float damage) {
    Health *= health;
    Stand->TargetWeapon->DamageMultiplier *= damage;
}

void QuadrocopterBot::OnStarted() {
    if (Ref<AttackTarget> player = AttackTargets::GetFirst(0))
        Controlled->AimTarget = &player->AimTransform();
}
void QuadrocopterBot::OnEnabled() {
    if (!IsComplete()) StartRoutine(_mainCor, Fight());
}

void QuadrocopterBot::OnDisabled() {
    StopRoutine(_mainCor);
    if (Stand && Stand->TargetWeapon) Stand->TargetWeapon->ActionEnd(true);
}

Routine QuadrocopterBot::Fight() {
    constexpr double kBeforeBurst = 2, kBurst = 5, kRest = 5;  // seconds
    if (CombatPoint) MoveTo(&CombatPoint->Obj(), CombatPoint->Obj().GetComponentInParent<Spline>());
    co_await Until{[this] { return _isCombatState; }};
    Controlled->LookAimTarget = true;
    while (true) {
        co_await Seconds{kBeforeBurst};
        Stand->TargetWeapon->ActionStart();
        Stand->TargetWeapon->ActionPress();
        co_await Seconds{kBurst};
        Stand->TargetWeapon->ActionEnd(false);
        co_await Seconds{kRest};
        co_await NextFrame{};
    }
}

void QuadrocopterBot::MoveTo(Ref<SceneObject> point, Ref<Spline> spline) {
    StartRoutine(_moveCor, FlyAlong(point, spline));
}
bool QuadrocopterBot::IsDestination(Vec3 position, float threshold) const {
    return Length(Controlled->Obj().Position() - position) < threshold;
}

Routine QuadrocopterBot::FlyAlong(Ref<SceneObject> point, Ref<Spline> spline) {
    constexpr float kNear = 1;     // metres
    constexpr float kPace = 0.1f;  // of the spline in a second
    constexpr int kSamples = 2000, kPasses = 7;
    _isCombatState = false;
    Controlled->FollowTarget = nullptr;
    if (spline) {
        float way = spline->Nearest(Controlled->Obj().Position(), kSamples, kPasses);
        float end = spline->Nearest(point->Position(), kSamples, kPasses);
        Controlled->MoveTo(spline->At(way));
        while (!IsDestination(spline->At(way), kNear)) co_await NextFrame{};
        while (true) {
            bool isAtEnd = way >= end;
            if (isAtEnd) way = spline->Move(way, way - end);
            Vec3 goal = spline->At(way);
            Controlled->MoveTo(goal);
            if (isAtEnd && IsDestination(goal, kNear)) break;
            co_await NextFrame{};
            way += Time::Delta * kPace;
        }
    }
    Controlled->Follow(point);
    _isCombatState = true;
}

void QuadrocopterBot::OnFrame() {
    if (IsComplete()) return;
    if (Controlled->LookAimTarget && Controlled->AimTarget)
        Stand->SetTarget(Controlled->AimTarget->Position());
    if (_isCombatState && CombatPoint && Time::Now > _nextCombatPointChangeTime) Wander();
}
void QuadrocopterBot::Wander() {
    if (CombatPoint->Positions.empty()) return;
    const QuadrocopterCombatPoint::CombatPointData& stay = CombatPoint->GetData();
    float more = Random::Range(-stay.StayRandomPercent, stay.StayRandomPercent);
    _nextCombatPointChangeTime = Time::Now + stay.StayTime * (1 + more);
    CombatPoint->NextPoint();
}

// ---- It falls
DamageResult QuadrocopterBot::OnDamage(DamageData hit) {
    if (IsComplete()) return DamageResult::Rejected;
    Health -= hit.Value;
    if (IsComplete()) OnDead();
    return DamageResult::Applied;
}

void QuadrocopterBot::OnDead() {
    Health = 0;
    StopAllRoutines();
    Stand->TargetWeapon->ActionEnd(false);
    Controlled->SetEnabled(false);
    if (ShootTarget) ShootTarget->DisableTarget();
    auto body = Obj().GetComponent<Rigidbody>();
    if (!body) body = Obj().AddComponent<Rigidbody>();
    body->SetKinematic(false);
    body->AddTorque(Rotate(Obj().Rotation(), Vec3{0, 1, 0} * float(Random::Range(-50, 50))),
                    ForceMode::VelocityChange);
    body->AddForce(Rotate(Obj().Rotation(), Vec3{-1, 0, 0} * float(Random::Range(-5, 5))),
                   ForceMode::VelocityChange);
    DeadEvent.Invoke();
}
