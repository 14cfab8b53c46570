#include "game/weapons/damage/HitDamageDetector.h"

DESCRIBE(HitDamageDetector) {
    FIELDS(CanDetect, DamageMultiplier, HitEvent);
    METHODS(ApplyDamage);
}

DamageResult HitDamageDetector::OnDamage(DamageData damage) {
    if (!CanDetect) return DamageResult::Rejected;
    damage.Value *= DamageMultiplier;
    HitEvent.Invoke(damage);
    return DamageResult::Applied;
}
