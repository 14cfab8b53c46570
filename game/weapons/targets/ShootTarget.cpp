#include "game/weapons/targets/ShootTarget.h"

#include "game/core/events/GameEvents.h"
#include "game/weapons/breakables/DestructablePartials.h"

DESCRIBE(ShootTarget) {
    FIELDS(Head, Health, MaxHealth, IHealthChangedEvent, HeadshotEvent, HitEventPhysics, DeadEventPhysics);
}
DESCRIBE(ShootTargetDestructible) {
    FIELDS(Health, MaxHealth, IHealthChangedEvent, NeedToDestructCount, DestructiableParts, DeadEventPhysics);
}
DESCRIBE(PhysicsShootTarget) {
    FIELDS(Targets, ImpactForce);
}

DamageResult ShootTarget::OnDamage(DamageData damage) {
    if (_isComplete) return DamageResult::Rejected;
    if (Head && damage.HitObject == Head) {
        damage.IsHeadshot = true;
        damage.Value = Health + 1;
    }
    Health -= damage.Value;
    HitEventPhysics.Invoke(damage.Direction, damage.Point, damage.HitObject);
    IHealthChangedEvent.Invoke(Health);
    if (Health > 0 || std::exchange(_isComplete, true)) return DamageResult::Applied;
    DeadEventPhysics.Invoke(damage.Direction, damage.Point, damage.HitObject);
    if (damage.IsHeadshot) {
        HeadshotEvent.Invoke();
        GameEvents::ActorHeadshotted.Raise();
    }
    return DamageResult::Applied;
}

void ShootTargetDestructible::OnFrame() {
    auto broken = std::count_if(DestructiableParts.begin(), DestructiableParts.end(),
                                [](auto& part) { return !part || part->IsComplete(); });
    if (broken >= NeedToDestructCount && !std::exchange(_isComplete, true))
        DeadEventPhysics.Invoke({}, {}, {});
    Health = _isComplete ? 0 : MaxHealth * (1 - Divide(float(broken), float(NeedToDestructCount)));
}

DamageResult PhysicsShootTarget::OnDamage(DamageData damage) {
    for (auto& body : Targets) {
        if (!body) continue;
        body->SetKinematic(false);
        body->AddForceAt(damage.Direction * ImpactForce, damage.Point, ForceMode::Impulse);
    }
    _isComplete = true;
    return DamageResult::Applied;
}
