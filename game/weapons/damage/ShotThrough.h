// A thin obstacle that bullets go through: what lies behind it is hurt less.
#pragma once
#include "game/weapons/damage/IDamageable.h"

class ShotThrough : public Component, public IDamageable {
    COMPONENT(ShotThrough, Component)
public:
    float DamagageReduceMultiplier = 0;  // the part of the damage that passes
    float Thickness = 0;                 // metres

    DamageResult OnDamage(DamageData) override;

protected:
    virtual void OnApplyDamage() {}
};
