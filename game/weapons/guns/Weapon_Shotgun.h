// Guns that fire a cone of pellets, weaker with the distance.
#pragma once
#include "game/weapons/guns/BulletGun.h"

class Weapon_ShotgunBase : public BulletGun {
    COMPONENT(Weapon_ShotgunBase, BulletGun)
public:
    Weapon_ShotgunBase() { Spread = 0.5f; }

    float ShootDistance = 10;  // metres to the end of the curve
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

// Fires twice, then works its slide before the next two.
class Weapon_DP12 : public Weapon_ShotgunBase {
    COMPONENT(Weapon_DP12, Weapon_ShotgunBase)
public:
    float InjectingStartDelay = 0.2f, InjectingTime = 1;  // seconds
    Hook<> InjectionStartEvent;

    void StartInjecting();

    void OnCreated() override;

protected:
    void OnActionStart() override {}
    void OnActionPress() override;
    void OnUnGrip() override { StopRoutine(_injecting); }
    void OnAmmoFilled(int loaded) override;

private:
    Routine Inject();

    double _lastShotTime = 0;
    int _injectedBulletsCount = 0;  // ready to be fired
    RoutineHandle _injecting;
};
