/*
 * Takes accepted damage off the tank's health, which stops at 0.
 */
#include "game/enemies/tank/BotTankHealth.h"

DESCRIBE(BotTankHealth) {
    FIELDS(IncomeDamageTypes, Health, IHealthChangedEvent, DeadEvent);
}

DamageResult BotTankHealth::OnDamage(DamageData hit) {
    if (!_isAlive || !IncomeDamageTypes.Contains(hit.Type)) return DamageResult::Rejected;
    Health = std::max(Health - hit.Value, 0.f);
    _isAlive = Health > 0;
    // A killing hit reports the health of 0 first, then the death.
    IHealthChangedEvent.Invoke(Health);
    if (!_isAlive) DeadEvent.Invoke();
    return DamageResult::Applied;
}
