/*
 * Keeps a small count of rounds ready to fire, apart from the magazine, and refills it with a
 * timed routine. A press fires while that count lasts; the last ready round, or a refill of an
 * empty gun, starts the routine.
 */
#include "game/weapons/guns/Weapon_DP12.h"

#include "game/weapons/guns/BulletGun.h"

DESCRIBE(Weapon_DP12) {
    FIELDS(InjectingStartDelay, InjectingTime, InjectionStartEvent);
    METHODS(StartInjecting);
}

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
    // Also restarts a reload that was cut short by letting go of the gun.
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
    // Sets the count instead of adding to it: 5 bullets give 2, a single one gives 1.
    _injectedBulletsCount = std::min(Bullets, kBarrels);
}
