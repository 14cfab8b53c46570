#include "game/weapons/damage/DamageReceiver.h"

DESCRIBE(DamageReceiver) {
    FIELDS(DamageType, DamageEvents);
}

DamageResult DamageReceiver::OnDamage(DamageData damage) {
    if (DamageType != DamageTypes::None && DamageType != damage.Type) return DamageResult::Rejected;
    DamageEvents.Invoke(damage);
    return DamageResult::Applied;
}
