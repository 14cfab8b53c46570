// Turns hits into the scene's events, all or one kind.
#pragma once
#include "game/weapons/damage/IDamageable.h"

class DamageReceiver : public Component, public IDamageable {
    COMPONENT(DamageReceiver, Component)
public:
    ::DamageType DamageType = DamageTypes::None;  // the only kind it takes; none: every kind
    Hook<DamageData> DamageEvents;

    DamageResult OnDamage(DamageData) override;
};
