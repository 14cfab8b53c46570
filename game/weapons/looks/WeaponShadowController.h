// A weapon casts a shadow in the hand or lying free, not while it hangs on a body.
#pragma once
#include "game/ambient/light/ShadowcaserSwitcher.h"
#include "game/weapons/Weapon.h"

class WeaponShadowController : public ShadowcaserSwitcher {
    COMPONENT(WeaponShadowController, ShadowcaserSwitcher)
public:
    Ref<Weapon> Owner;

    void OnGrip() { Enable(); }
    void OnUnGrip() { Disable(); }

    void OnCreated() override;
};
