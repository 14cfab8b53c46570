/*
 * Fires the cannon: Fire respects the cooldown, FireForce doesn't, and both end in OneShot, which
 * starts the cooldown anew.
 */
#include "game/enemies/tank/vehicle/TankWeapon.h"

#include "game/weapons/grenades/ExplodingCollisionRocket.h"

DESCRIBE(TankWeapon) {
    FIELDS(FireCooldown, ShootPoint, Projectile, DamageMultiplier, FireEvent);
    NEEDS(ShootPoint, Projectile);
    METHODS(Fire, FireForce);
}

bool TankWeapon::Fire() {
    if (!CanFire()) return false;
    OneShot();
    return true;
}

void TankWeapon::OneShot() {
    SceneObject& shell = Projectile->Instantiate(ShootPoint->Position(), ShootPoint->Rotation());
    // A projectile without this component is still launched, but its damage isn't scaled.
    if (auto rocket = shell.GetComponent<ExplodingCollisionRocket>())
        rocket->ExplosionDamage *= DamageMultiplier;
    _lastFireTime = Time::Now;
    FireEvent.Invoke();
}
