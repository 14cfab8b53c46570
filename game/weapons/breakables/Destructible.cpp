#include "game/weapons/breakables/Destructible.h"

DESCRIBE(Destructible) {
    FIELDS(StartHealth, DestructionTier, DestructionEvent, IHealthChangedEvent, _destructibleRule);
}
DESCRIBE(DestructibleRuleOnlyExplosion) {
    FIELDS(DamageThreshold);
}

void Destructible::OnCreated() {
    _health = StartHealth;
    if (!_destructibleRule) return;
    auto* rule = Cast<IDestructibleRule>(_destructibleRule.Get());
    if (!rule) return LogError(*this, "Invalid destroy rule");
    _destroyRule = Ref<IDestructibleRule>(rule, *_destructibleRule);
}

DamageResult Destructible::OnDamage(DamageData damage) {
    if (!_isAlive) return DamageResult::Rejected;
    if (_destroyRule) {
        if (!_destroyRule->ShouldDestroy(*this, damage)) return DamageResult::Rejected;
        ApplyDestroy(damage);
        return DamageResult::Destroyed;
    }
    if (damage.DestructionTier < DestructionTier || damage.Value <= 0) return DamageResult::Rejected;
    _health = std::max(_health - damage.Value, 0.f);
    IHealthChangedEvent.Invoke(_health);
    if (_health <= 0) ApplyDestroy(damage);
    return DamageResult::Applied;
}

void Destructible::ApplyDestroy(const DamageData& damage) {
    if (!std::exchange(_isAlive, false)) return;
    DestructionEvent.Invoke(damage);
    ConditionEvent.Raise(this);
}

bool DestructibleRuleOnlyExplosion::ShouldDestroy(const Destructible&, const DamageData& damage) const {
    return damage.Type == DamageTypes::Explosion && damage.Value >= DamageThreshold;
}
