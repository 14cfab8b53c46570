// Raises a scene event for each hit, with the damage multiplied.
#pragma once
#include "game/weapons/damage/IDamageable.h"

class HitDamageDetector : public Component, public IDamageable {
    COMPONENT(HitDamageDetector, Component)
public:
    bool CanDetect = true;
    float DamageMultiplier = 1;
    Hook<DamageData> HitEvent;

    void ApplyDamage(DamageData damage) { OnDamage(std::move(damage)); }

    DamageResult OnDamage(DamageData) override;
};
