// What guns share: a muzzle, places for the hands and a magazine.
#pragma once
#include "game/weapons/Weapon.h"
#include "game/weapons/WeaponCapabilities.h"

class Firearm : public Weapon, public IWeaponSockets, public IWeaponReloadable {
    COMPONENT(Firearm, Weapon)
public:
    int FillAmmo(int count) override;

protected:
    // The muzzle, or the weapon itself if it has none.
    const SceneObject& Muzzle() const { return ShootPoint ? *ShootPoint : Obj(); }

    // Hangs the player's charm on the weapon.
    void ApplyCharm(const std::string& key);
};
