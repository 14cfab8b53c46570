#include "game/weapons/damage/ShotThrough.h"

#include "game/weapons/impacts/MaterialImpactManager.h"

DESCRIBE(ShotThrough) {
    FIELDS(DamagageReduceMultiplier, Thickness);
}

DamageResult ShotThrough::OnDamage(DamageData damage) {
    constexpr float kFarthest = 10000, kThinnest = 0.001f;
    OnApplyDamage();
    // Never its own collider again, however thin it is said to be. Two boards whose faces lie in one plane
    // would hand a shot to each other for ever if it didn't get on.
    Vec3 start = damage.Point + damage.Direction * std::max(Thickness, kThinnest);
    auto behind = Physics::Ray(start, damage.Direction, kFarthest, {.Except = &Obj()});
    auto victim = behind ? behind->Object->GetComponent<IDamageable>() : nullptr;
    if (!victim) return DamageResult::Rejected;
    damage.Value *= DamagageReduceMultiplier;
    damage.Point = behind->Point;
    damage.HitObject = behind->Object;
    victim->OnDamage(damage);
    MaterialImpactManager::Impact(*behind);
    return DamageResult::Applied;
}
