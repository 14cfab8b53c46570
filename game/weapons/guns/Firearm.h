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

    // Whether game time has come to this point. Frames add up with rounding, which must not cost a frame.
    static bool Reached(double time) { return Time::Now > time - kRounding; }
    // From when the next shot counts: one that came due within this frame has lost no time, or guns would be
    // slower on slow machines.
    static double ShotTime(double due) { return Reached(due + Time::Delta) ? Time::Now : due; }

private:
    static constexpr double kRounding = 1e-4;  // seconds
};
