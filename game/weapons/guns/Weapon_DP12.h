// Fires twice, then works its slide before the next two.
#pragma once
#include "game/weapons/guns/Weapon_Shotgun.h"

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
