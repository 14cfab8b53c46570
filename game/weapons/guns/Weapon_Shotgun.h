// Guns that fire a cone of pellets, which do less damage at a distance.
#pragma once
#include "game/weapons/guns/BulletGun.h"

class Weapon_ShotgunBase : public BulletGun {
    COMPONENT(Weapon_ShotgunBase, BulletGun)
public:
    Weapon_ShotgunBase() { Spread = 0.5f; }

    float ShootDistance = 10;  // metres at which DamageDecayCurve ends
    Curve DamageDecayCurve{{{0, 1, 0, 0}, {1, 1, 0, 0}}};
    int Buckshots = 10;        // pellets; they share the shot's damage
    int FocusedBuckshots = 2;  // the first ones fly closer together
    float FocusedSpreadMultiplier = 0.15f;

    int FillAmmo(int count) override;

protected:
    void CastShoot();
    float DamageAt(float distance) override;
    virtual void OnAmmoFilled(int /*loaded*/) {}
};

class Weapon_Shotgun : public Weapon_ShotgunBase {
    COMPONENT(Weapon_Shotgun, Weapon_ShotgunBase)
protected:
    void OnActionStart() override {}
    void OnActionPress() override;

private:
    double _lastShotTime = 0;
};
