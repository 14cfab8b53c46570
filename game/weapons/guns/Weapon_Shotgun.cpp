/*
 * Splits a shot into pellets, each with its own direction and its share of the damage. The base
 * class leaves the timing and the use of bullets to the classes derived from it.
 */
#include "game/weapons/guns/Weapon_Shotgun.h"

DESCRIBE(Weapon_ShotgunBase) {
    FIELDS(ShootDistance, DamageDecayCurve, Buckshots, FocusedBuckshots, FocusedSpreadMultiplier);
}
DESCRIBE(Weapon_Shotgun) {}

int Weapon_ShotgunBase::FillAmmo(int count) {
    int loaded = BulletGun::FillAmmo(count);
    if (count > 0) OnAmmoFilled(loaded);
    return loaded;
}

void Weapon_ShotgunBase::CastShoot() {
    constexpr float kMissLength = 100;
    for (int i = 0; i < Buckshots; ++i) {
        float spread = i < FocusedBuckshots ? Spread * FocusedSpreadMultiplier : Spread;
        SendBullet(GetSpreadDirection(ShootPoint.Get(), spread), DamageTypes::Shotgun, kMissLength);
    }
    ShootEvent.Invoke();
}

// With a Damage of 50 and 10 pellets, each does 5 times the curve's value. At 5 of 10 metres the
// curve is read at 0.5, and beyond 10 at its end.
float Weapon_ShotgunBase::DamageAt(float distance) {
    float part = Clamp01(Divide(distance, ShootDistance));
    return DamageMultiplier * float(Damage) / float(Buckshots) * DamageDecayCurve.At(part);
}

void Weapon_Shotgun::OnActionPress() {
    double due = _lastShotTime + ShotInterval();
    if (!Reached(due) || Bullets <= 0) return;
    --Bullets;
    _lastShotTime = ShotTime(due);
    CastShoot();
}
