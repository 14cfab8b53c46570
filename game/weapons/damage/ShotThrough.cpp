#include "game/weapons/damage/ShotThrough.h"

#include "game/weapons/impacts/MaterialImpactManager.h"

DESCRIBE(ShotThrough) {
    FIELDS(DamagageReduceMultiplier, Thickness);
}

DamageResult ShotThrough::OnDamage(DamageData damage) {
    constexpr float kFarthest = 10000;
    OnApplyDamage();
    // Never its own collider again, however thin it is said to be.
    auto behind = Physics::Ray(damage.Point + damage.Direction * Thickness, damage.Direction, kFarthest,
                               {.Except = &Obj()});
    auto victim = behind ? behind->Object->GetComponent<IDamageable>() : nullptr;
    if (!victim) return DamageResult::Rejected;
    damage.Value *= DamagageReduceMultiplier;
    damage.Point = behind->Point;
    damage.HitObject = behind->Object;
    victim->OnDamage(damage);
    MaterialImpactManager::Impact(*behind);
    return DamageResult::Applied;
}
