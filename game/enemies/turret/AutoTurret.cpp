/*
 * Runs a gun that alternates bursts and rests until it is destroyed. The FireAndRest routine holds
 * the trigger and moves the angle during a burst, while OnFrame hands that angle to the stand,
 * also during rests. Enabling starts the routine, and disabling or destruction stops it and ends
 * the weapon's action.
 */
#include "game/enemies/turret/AutoTurret.h"

#include "game/enemies/Timing.h"

DESCRIBE(AutoTurret) {
    FIELDS(Stand, AnglePerSecond, ShootTime, ShootTimeRandom, StopTime, StopTimeRandom, Health,
           IHealthChangedEvent, Body, ExplosionPoint, ExplosionEffect, FireEffect, ExplosionSound, Audio,
           DeadEvent);
    NEEDS(Stand);
}

void AutoTurret::Strengthen(float health, float damage) {
    if (!IsAlive()) return;  // it was shot before its fight began
    // The turret is also filled up to its new maximum, whatever damage it had taken.
    Health = MaxHealth = MaxHealth * health;
    Stand->TargetWeapon->DamageMultiplier *= damage;
}

void AutoTurret::OnEnabled() {
    if (!IsAlive()) return;
    // Each start begins at the negative end of the sweep.
    _turrenAngle = -Stand->AngleLimit.y;
    StartRoutine(_run, FireAndRest());
}
void AutoTurret::OnDisabled() {
    StopRoutine(_run);
    if (Stand && Stand->TargetWeapon) Stand->TargetWeapon->ActionEnd(true);
}
void AutoTurret::OnFrame() {
    if (IsAlive()) Stand->SetAngle(0, _turrenAngle);
}

Routine AutoTurret::FireAndRest() {
    while (true) {
        co_await NextFrame{};
        // Drawn anew for each burst: by default between 4 and 6 seconds.
        float left = ShootTime + Random::Range(-ShootTimeRandom, ShootTimeRandom);
        Stand->TargetWeapon->ActionStart();
        while (left > 0) {
            left -= Time::Delta;
            Stand->TargetWeapon->ActionPress();
            Sweep();
            co_await NextFrame{};
        }
        Stand->TargetWeapon->ActionEnd(false);
        co_await About(StopTime, StopTimeRandom, StopTimeRandom);
    }
}

void AutoTurret::Sweep() {
    float end = _leftRotation ? Stand->AngleLimit.y : -Stand->AngleLimit.y;
    _turrenAngle = MoveToward(_turrenAngle, end, AnglePerSecond * Time::Delta);
    // The comparison can be exact because MoveToward stops on the end itself; the next step then
    // heads for the other side.
    if (_turrenAngle == end) _leftRotation = !_leftRotation;
}

DamageResult AutoTurret::OnDamage(DamageData hit) {
    if (!IsAlive()) return DamageResult::Rejected;
    Health -= hit.Value;
    // The same limit as in IsAlive: a remainder of 0.5 already counts as destroyed and is set to 0
    // before the listeners hear of it.
    if (Health < 1) {
        Health = 0;
        Explode();
        DeadEvent.Invoke();
    }
    IHealthChangedEvent.Invoke(Health);
    return DamageResult::Applied;
}

void AutoTurret::Explode() {
    // The routine stops first, so it can't press the trigger again after the action has ended.
    StopRoutine(_run);
    Stand->TargetWeapon->ActionEnd(false);
    Stand->SetEnabled(false);
    if (ExplosionEffect && ExplosionPoint)
        ExplosionEffect->Instantiate(ExplosionPoint->Position(), ExplosionPoint->Rotation()).SetActive(true);
    if (Audio) Audio->PlayOneShot(ExplosionSound);
    if (FireEffect) FireEffect->SetActive(true);
    if (Body) Body->Overrides.Set("_Color", Colour{0.5f, 0.5f, 0.5f, 1});
}
