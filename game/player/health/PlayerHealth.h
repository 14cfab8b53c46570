// The player's health. His clothes determine the maximum and absorb part of each hit. In his shelter he is
// safe from everything but blasts and gas until he looks out.
#pragma once
#include "game/characters/body/HumanoidBodyPart.h"
#include "game/economy/items/OutfitDataSO.h"
#include "game/weapons/damage/IAlive.h"

class PlayerHealth : public Component, public IDamageable, public IAlive {
    COMPONENT(PlayerHealth, Component)
public:
    bool DamageInShelter = false;                             // hits count even while he hides
    bool DamageOutOfShelter = false;                          // hits count in the open
    Ref<OutfitDataSO> HeadItem, TopItem, LegsItem, FeetItem;  // what he wears
    float CriticalDamageReduce = 1;                           // how fast the pain fades, per second
    Curve CriticalDamageLerp;                                 // the pain of a hit, by the health that is left
    Hook<> RecalculateEvent;                                  // his clothes changed, so his health was reset
    Hook<DamageData, HumanoidBodyPart::PartTypes> HitEvent;   // after the armour has taken its part
    Hook<> HealEvent;
    Hook<DamageData> DeadEvent;

    bool HideInShelter = false, IsLookOut = false;  // set by PlayerHumanoid in each frame
    float MaxHealth = 0;
    float CriticalDamage = 0;  // the pain of the last hits, for visual effects

    void Init();
    void SetArmor(Ref<OutfitDataSO> outfit, OutfitTypes type);  // none: he takes it off
    void AddHealth(float value) { SetHealth(_health + value); }
    void AddHealthUpTo(float value, float most);  // no change if he already has `most`
    void SetHealth(float value);
    void Kill();
    bool HasGasFilter() const { return HeadItem && HeadItem->GasFilter(); }

    DamageResult OnDamage(DamageData) override;
    bool IsAlive() const override { return _isAlive; }
    float GetHealth() const override { return _health; }
    float GetMaxHealth() const override { return MaxHealth; }

    void OnFrame() override;

private:
    bool CanReceiveDamage(const DamageData&) const;
    void ApplyDamage(DamageData);
    void Dead(const DamageData&);

    bool _isAlive = true;
    float _health = 0;
    float _criticalDamageReduceDelay = 0;  // seconds
};
