#include "game/weapons/guns/Weapon_Shotgun.h"

DESCRIBE(Weapon_ShotgunBase) {
    FIELDS(ShootDistance, DamageDecayCurve, Buckshots, FocusedBuckshots, FocusedSpreadMultiplier);
}
DESCRIBE(Weapon_Shotgun) {}
DESCRIBE(Weapon_DP12) {
    FIELDS(InjectingStartDelay, InjectingTime, InjectionStartEvent);
    METHODS(StartInjecting);
}

int Weapon_ShotgunBase::FillAmmo(int count) {
    int loaded = BulletGun::FillAmmo(count);
    if (count > 0) OnAmmoFilled(loaded);
    return loaded;
}

void Weapon_ShotgunBase::CastShoot() {
    constexpr float kMissLength = 100;
    for (int i = 0; i < Buckshots; ++i) {
        float spread = i < FocusedBuckshots ? Spread * FocusedSpreadMultiplier : Spread;
        SendBullet(GetSpreadDirection(Muzzle(), spread), DamageTypes::Shotgun, kMissLength);
    }
    ShootEvent.Invoke();
}

float Weapon_ShotgunBase::DamageAt(float distance) {
    float part = Clamp01(Divide(distance, ShootDistance));
    return DamageMultiplier * float(Damage) / float(Buckshots) * DamageDecayCurve.At(part);
}

void Weapon_Shotgun::OnActionPress() {
    if (!Reached(_lastShotTime + ShotInterval()) || Bullets <= 0) return;
    --Bullets;
    _lastShotTime = Time::Now;
    CastShoot();
}

// ---- The one with two barrels

static constexpr int kBarrels = 2;

void Weapon_DP12::OnCreated() {
    BulletGun::OnCreated();
    _lastShotTime = Time::Now;
    _injectedBulletsCount = std::min(Bullets, kBarrels);
}

void Weapon_DP12::OnActionPress() {
    if (_injecting) return;
    if (_injectedBulletsCount > 0 && Reached(_lastShotTime + ShotInterval())) {
        --_injectedBulletsCount;
        --Bullets;
        _lastShotTime = Time::Now;
        CastShoot();
    }
    if (_injectedBulletsCount <= 0 && Bullets > 0) StartInjecting();
}

void Weapon_DP12::OnAmmoFilled(int) {
    if (_injectedBulletsCount < 1 && !_injecting) StartInjecting();
}

void Weapon_DP12::StartInjecting() {
    StartRoutine(_injecting, Inject());
}

Routine Weapon_DP12::Inject() {
    co_await Seconds{InjectingStartDelay};
    InjectionStartEvent.Invoke();
    co_await Seconds{InjectingTime};
    _injectedBulletsCount = std::min(Bullets, kBarrels);
}
