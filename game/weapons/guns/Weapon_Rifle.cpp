/*
 * Fires one bullet per press call once the interval since the last shot is over. Burst mode uses
 * the same path, with a shorter interval and an extra pause.
 */
#include "game/weapons/guns/Weapon_Rifle.h"

#include "engine/math/Random.h"

DESCRIBE(Weapon_Rifle) {
    FIELDS(DamageType, CanSwitchFireMode, FireMode, BurstShotDelayMultiplier, BurstDelay, BurstCount);
    METHODS(CallOneShoot, SwitchFireMode, SelectFireMode);
}

void Weapon_Rifle::SelectFireMode(int modeIndex) {
    if (CanSwitchFireMode) FireMode = FireModeTypes(modeIndex);
}

Quat Weapon_Rifle::GetGripOffset() const {
    return RightHandPoint ? Inverse(FromTo(RightHandPoint->Forward(), Muzzle().Forward())) : Quat{};
}

void Weapon_Rifle::OnActionPress() {
    bool bursts = FireMode == FireModeTypes::Burst;
    double due = _lastShotTime + ShotInterval() * (bursts ? BurstShotDelayMultiplier : 1);
    if (!Reached(due)) return;
    if (IgnoreConsumption()) Bullets = BulletMax;
    else if (Bullets <= 0) return;
    else --Bullets;
    OneShoot();
    // With 30 bullets and bursts of 3, the pause follows the shots that leave 27, 24 and so on;
    // with 31, it follows the very first shot. The maximum prevents a division by zero.
    bool pauses = bursts && Bullets % std::max(BurstCount, 1) == 0;
    _lastShotTime = ShotTime(due) + (pauses ? BurstDelay : 0);
}

void Weapon_Rifle::OneShoot() {
    constexpr float kMissLength = 101;
    SendBullet(GetSpreadDirection(ShootPoint.Get(), Spread), DamageType, kMissLength);
    ShootEvent.Invoke();
}

// Distance does not matter: a Damage of 20 gives 18 to 22 before the multiplier.
float Weapon_Rifle::DamageAt(float) {
    return Random::Range(0.9f, 1.1f) * float(Damage) * DamageMultiplier;
}
