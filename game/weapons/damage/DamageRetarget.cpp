#include "game/weapons/damage/DamageRetarget.h"

#include "game/weapons/damage/RingGuard.h"

DESCRIBE(DamageRetarget) {
    FIELDS(Target, IsActive, RetargetEvent);
    METHODS(SetTarget);
}

void DamageRetarget::SetTarget(Ref<SceneObject> target) {
    Target = target;
    if (target) _damageable = target->GetComponent<IDamageable>();
}

DamageResult DamageRetarget::OnDamage(DamageData damage) {
    RingGuard first(_isPassing);
    if (!first || !IsActive || !Target) return DamageResult::Rejected;
    if (!_damageable) _damageable = Target->GetComponent<IDamageable>();
    if (!_damageable) return DamageResult::Rejected;
    DamageResult result = _damageable->OnDamage(damage);
    RetargetEvent.Invoke(damage);
    return result;
}
