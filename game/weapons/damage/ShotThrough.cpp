#include "game/weapons/damage/ShotThrough.h"

#include "game/weapons/impacts/MaterialImpactManager.h"

DESCRIBE(ShotThrough) {
    FIELDS(DamagageReduceMultiplier, Thickness);
}

DamageResult ShotThrough::OnDamage(DamageData damage) {
    constexpr float kFarthest = 10000, kThinnest = 0.001f;
    OnApplyDamage();
    // The shot must not hit this collider again, however small Thickness is. It must also advance each time:
    // two boards with faces in one plane would otherwise pass it back and forth for ever.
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
