/*
 * Takes hits for a character until his health runs out. A hit passes through the armor, lowers
 * Health and is announced; the killing one also reports the death.
 */
#include "game/enemies/simple/BotHealth.h"

#include "game/characters/body/HumanoidBodyPart.h"

DESCRIBE(BotHealth) {
    FIELDS(Health, MaxHealth, IHealthChangedEvent, PlayerTarget, Armor, DamageEvent, DeadEvent,
           AfterDeadDamageEvent, HeadshotEvent);
}

bool BotHealth::CanApplyHeadshot(const DamageData& hit) {
    const DamageTypeSet shots{
        {DamageTypes::RifleHard, DamageTypes::RifleLight, DamageTypes::Shotgun, DamageTypes::Heavy}};
    return HumanoidBodyPart::PartOf(hit) == HumanoidBodyPart::PartTypes::Head && shots.Contains(hit.Type);
}

DamageResult BotHealth::OnDamage(DamageData hit) {
    if (!_isAlive) {
        AfterDeadDamageEvent.Invoke(hit);
        return DamageResult::Rejected;
    }
    if (Armor) hit.Value = Armor->Absorb(hit);
    Health -= hit.Value;
    DamageEvent.Invoke(hit);
    // Less than one point is death: 99.5 off 100 leaves 0.5, which becomes 0. _isAlive is tested
    // again because a DamageEvent listener may already have killed him.
    if (Health < 1 && _isAlive) {
        Health = 0;
        _isAlive = false;
        DeadEvent.Invoke(hit);
        if (PlayerTarget) PlayerTarget->DisableTarget();
        if (CanApplyHeadshot(hit)) HeadshotEvent.Invoke();
    }
    IHealthChangedEvent.Invoke(Health);
    return DamageResult::Applied;
}
