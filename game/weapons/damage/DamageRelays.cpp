#include "game/weapons/damage/DamageRelays.h"

#include "game/weapons/damage/RingGuard.h"

DESCRIBE(DamageReceiver) {
    FIELDS(DamageType, DamageEvents);
}
DESCRIBE(DamageRetarget) {
    FIELDS(Target, IsActive, RetargetEvent);
    METHODS(SetTarget);
}
DESCRIBE(HitDamageDetector) {
    FIELDS(CanDetect, DamageMultiplier, HitEvent);
    METHODS(ApplyDamage);
}

DamageResult DamageReceiver::OnDamage(DamageData damage) {
    if (DamageType != DamageTypes::None && DamageType != damage.Type) return DamageResult::Rejected;
    DamageEvents.Invoke(damage);
    return DamageResult::Applied;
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

DamageResult HitDamageDetector::OnDamage(DamageData damage) {
    if (!CanDetect) return DamageResult::Rejected;
    damage.Value *= DamageMultiplier;
    HitEvent.Invoke(damage);
    return DamageResult::Applied;
}
