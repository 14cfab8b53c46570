// The automatic gun: pistols, submachine guns, rifles and machine guns differ only in their numbers.
#pragma once
#include "game/weapons/guns/BulletGun.h"

class Weapon_Rifle : public BulletGun, public IWeaponFireMode {
    COMPONENT(Weapon_Rifle, BulletGun)
public:
    enum class FireModeTypes { Auto, Burst, Single };  // Single fires like Auto

    ::DamageType DamageType = DamageTypes::RifleLight;
    FireModeTypes FireMode = FireModeTypes::Auto;
    float BurstShotDelayMultiplier = 0.8f;  // shots of a burst follow each other faster
    float BurstDelay = 0.15f;               // seconds more between bursts
    int BurstCount = 3;  // a burst ends when the bullets left in the magazine are a multiple of this

    void CallOneShoot() { OneShoot(); }  // fires at once and uses no bullet
    void SwitchFireMode(FireModeTypes mode) { FireMode = mode; }
    Quat GetGripOffset() const;  // the inverse of the turn from the hand's axis to the barrel's

    void SelectFireMode(int modeIndex) override;
    int GetFireModeIndex() const override { return int(FireMode); }

protected:
    void OnActionStart() override {}
    void OnActionPress() override;
    float DamageAt(float distance) override;
    bool TakesCustomDamage() const override { return true; }

private:
    void OneShoot();

    double _lastShotTime = 0;  // after a burst, its pause is added
};
ENUM(Weapon_Rifle::FireModeTypes, Auto, Burst, Single)
