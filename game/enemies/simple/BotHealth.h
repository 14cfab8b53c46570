// The health of a character without an AI, such as a driver.
#pragma once
#include "game/core/damage/ArmorDataSO.h"
#include "game/player/targets/SelectableAttackTarget.h"
#include "game/weapons/damage/IAlive.h"
#include "game/weapons/damage/IDamageable.h"

class BotHealth : public Component, public IAlive, public IDamageable {
    COMPONENT(BotHealth, Component)
public:
    float Health = 100, MaxHealth = 100;
    Ref<SelectableAttackTarget> PlayerTarget;
    Ref<ArmorDataSO> Armor;
    Hook<DamageData> DamageEvent, DeadEvent;
    Hook<DamageData> AfterDeadDamageEvent;  // a hit on a dead body
    Hook<> HeadshotEvent;

    static bool CanApplyHeadshot(const DamageData&);  // false for blasts and flames

    bool IsAlive() const override { return _isAlive; }
    float GetHealth() const override { return Health; }
    float GetMaxHealth() const override { return MaxHealth; }
    DamageResult OnDamage(DamageData) override;

    void OnCreated() override { MaxHealth = std::max(Health, MaxHealth); }

private:
    bool _isAlive = true;
};
