// What guns share: a muzzle, places for the hands and a magazine.
#pragma once
#include "game/weapons/Weapon.h"
#include "game/weapons/WeaponCapabilities.h"

class Firearm : public Weapon, public IWeaponSockets, public IWeaponReloadable {
    COMPONENT(Firearm, Weapon)
public:
    int FillAmmo(int count) override;

protected:
    // The muzzle; the weapon itself when it has none.
    const SceneObject& Muzzle() const { return ShootPoint ? *ShootPoint : Obj(); }

    // Hangs the player's ornament on the weapon.
    void ApplyCharm(const std::string& key);
};
