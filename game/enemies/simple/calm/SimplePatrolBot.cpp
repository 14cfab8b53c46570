#include "game/enemies/simple/calm/SimplePatrolBot.h"

#include "game/characters/animation/HumanoidAnimation.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/body/RagdollController.h"
#include "game/characters/cover/WayPoint.h"

DESCRIBE(SimplePatrolBot) {
    FIELDS(Controlled, TargetPoints, StayTime, Health, MaxHealth, IHealthChangedEvent, DeadEventPhysics,
           OnDamageEvent);
    NEEDS(Controlled);
}

void SimplePatrolBot::OnStarted() {
    MaxHealth = std::max(Health, MaxHealth);
    if (!TargetPoints.empty()) StartRoutine(_brainCor, WalkRound());
}

Routine SimplePatrolBot::WalkRound() {
    for (size_t next = 0;; next = (next + 1) % TargetPoints.size()) {
        Controlled->GoTo(TargetPoints[next]);
        co_await Until{[this] { return HasArrived(); }};
        co_await Seconds{StayTime};
    }
}

bool SimplePatrolBot::HasArrived() const {
    return !Controlled->WaitGoToAction() &&
           Controlled->Motion->State == HumanoidMotion::MotionState::Destination;
}

DamageResult SimplePatrolBot::OnDamage(DamageData hit) {
    if (!_isAlive) return DamageResult::Rejected;
    Health -= hit.Value;
    Controlled->Animation->HinRandom();
    OnDamageEvent.Invoke(hit.Value, hit.Direction, hit.Point, hit.HitObject);
    IHealthChangedEvent.Invoke(Health);
    if (Health >= 1 || !_isAlive) return DamageResult::Applied;
    Health = 0;
    _isAlive = false;
    StopRoutine(_brainCor);
    Controlled->Motion->ForceStop();
    if (Controlled->Body->RagdollController) Controlled->Body->RagdollController->Kill(hit);
    DeadEventPhysics.Invoke(hit.Direction, hit.Point, hit.HitObject);
    return DamageResult::Applied;
}
