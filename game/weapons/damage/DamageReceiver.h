// Raises a scene event for every hit, or only for hits of one damage type.
#pragma once
#include "game/weapons/damage/IDamageable.h"

class DamageReceiver : public Component, public IDamageable {
    COMPONENT(DamageReceiver, Component)
public:
    ::DamageType DamageType = DamageTypes::None;  // the only type that it takes; None: every type
    Hook<DamageData> DamageEvents;

    DamageResult OnDamage(DamageData) override;
};
