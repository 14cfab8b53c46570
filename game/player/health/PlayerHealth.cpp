#include "game/player/health/PlayerHealth.h"

#include "game/core/events/GameEvents.h"

using PartTypes = HumanoidBodyPart::PartTypes;

DESCRIBE(PlayerHealth) {
    FIELDS(DamageInShelter, DamageOutOfShelter, HeadItem, TopItem, LegsItem, FeetItem, CriticalDamageReduce,
           CriticalDamageLerp, IHealthChangedEvent, RecalculateEvent, HitEvent, HealEvent, DeadEvent);
    METHODS(AddHealth, SetHealth, Kill);
}

static constexpr float kAsGoodAsDead = 0.5f;    // health points
static constexpr float kLeastPainTime = 0.75f;  // seconds

// ---- How much he has
void PlayerHealth::Init() {
    int sum = 0;
    for (const Ref<OutfitDataSO>& piece : {HeadItem, TopItem, LegsItem, FeetItem})
        if (piece) sum += piece->GetHealth(-1);
    _health = MaxHealth = float(sum);
    IHealthChangedEvent.Invoke(_health);
    RecalculateEvent.Invoke();
}

void PlayerHealth::SetArmor(Ref<OutfitDataSO> outfit, OutfitTypes type) {
    switch (type) {
        case OutfitTypes::Headgear: HeadItem = outfit; break;
        case OutfitTypes::BodyArmor: TopItem = outfit; break;
        case OutfitTypes::Pants: LegsItem = outfit; break;
        case OutfitTypes::Boots: FeetItem = outfit; break;
        default: break;
    }
    Init();
}

void PlayerHealth::AddHealthUpTo(float value, float most) {
    if (_health < most) SetHealth(std::min(_health + value, most));
}
void PlayerHealth::SetHealth(float value) {
    value = std::clamp(value, 0.f, std::max(MaxHealth, 0.f));
    if (value == _health) return;
    bool heals = value > _health;
    _health = value;
    IHealthChangedEvent.Invoke(value);
    if (heals) HealEvent.Invoke();
}

// ---- Hits
bool PlayerHealth::CanReceiveDamage(const DamageData& damage) const {
    if (!_isAlive) return false;
    if (HideInShelter ? DamageInShelter || IsLookOut : DamageOutOfShelter) return true;
    return damage.Type == DamageTypes::Gas || damage.Type == DamageTypes::Explosion;
}

DamageResult PlayerHealth::OnDamage(DamageData damage) {
    if (!CanReceiveDamage(damage)) return DamageResult::Ignored;
    ApplyDamage(std::move(damage));
    return DamageResult::Applied;
}

void PlayerHealth::Kill() {
    ApplyDamage({.Value = 1'000'000});
}

void PlayerHealth::ApplyDamage(DamageData damage) {
    if (damage.Type == DamageTypes::Gas && HasGasFilter()) return;
    PartTypes part = HumanoidBodyPart::PartOf(damage);
    const Ref<OutfitDataSO>& armour = part == PartTypes::Head ? HeadItem : TopItem;
    if (armour) damage.Value = armour->DamageAbsorb(damage).Value;
    SetHealth(_health - damage.Value);

    float pain = CriticalDamageLerp.At(Divide(_health, MaxHealth));
    _criticalDamageReduceDelay = pain + kLeastPainTime;
    CriticalDamage += pain;
    HitEvent.Invoke(damage, part == PartTypes::None ? PartTypes::Body : part);
    GameEvents::HitToPlayerWithDamage.Raise();
    if (_health > kAsGoodAsDead) return;
    Dead(damage);
    SetHealth(0);
}

void PlayerHealth::Dead(const DamageData& damage) {
    if (!std::exchange(_isAlive, false)) return;
    _health = 0;
    IHealthChangedEvent.Invoke(0);  // again, because only now IsAlive is false
    DeadEvent.Invoke(damage);
    GameEvents::PlayerDead.Raise();
}

void PlayerHealth::OnFrame() {
    if (_criticalDamageReduceDelay > 0) _criticalDamageReduceDelay -= Time::Delta;
    else CriticalDamage = Clamp01(CriticalDamage - CriticalDamageReduce * Time::Delta);
}
