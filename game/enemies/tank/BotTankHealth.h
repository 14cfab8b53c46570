// What a tank can take. Only some kinds of damage hurt it.
#pragma once
#include "game/weapons/damage/IAlive.h"
#include "game/weapons/damage/IDamageable.h"

class BotTankHealth : public Component, public IAlive, public IDamageable {
    COMPONENT(BotTankHealth, Component)
public:
    DamageTypeSet IncomeDamageTypes;
    float MaxHealth = 0;  // the initial Health
    float Health = 1000;
    Hook<> DeadEvent;

    bool IsAlive() const override { return _isAlive; }
    float GetHealth() const override { return Health; }
    float GetMaxHealth() const override { return MaxHealth; }
    DamageResult OnDamage(DamageData) override;

    void OnCreated() override { MaxHealth = Health; }

private:
    bool _isAlive = true;
};
