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

    // Whether game time has reached `time`. Rounding errors in summed frame times must not cost a frame.
    static bool Reached(double time) { return Time::Now > time - kRounding; }
    // The time from which to count to the next shot. A shot that came due within this frame counts from when
    // it was due, or guns would fire more slowly on slow machines.
    static double ShotTime(double due) { return Reached(due + Time::Delta) ? Time::Now : due; }

private:
    static constexpr double kRounding = 1e-4;  // seconds
};
