/*
 * Takes one rocket shot through the states Idle, Preparing and Firing. While the action is held,
 * each press call renews the stored pose and the test for an obstacle; the release either starts
 * the firing routine with the last pose or drops the shot. Each way out leads through EndAction,
 * which resets the state for the next shot.
 */
#include "game/weapons/guns/Weapon_RPG.h"

#include "game/weapons/Sample.h"
#include "game/weapons/grenades/ExplodingCollisionRocket.h"

DESCRIBE(Weapon_RPG) {
    FIELDS(PrepareTime, StayAfterShotTime, BlockDistance, AutoAim, GrenadeView, GrenadePrefab, PreparingEvent,
           FiringEvent, _swapLock);
    NEEDS(GrenadePrefab);
    METHODS(PrepareAction);
}

void Weapon_RPG::OnCreated() {
    _sample = MakeSample<ExplodingCollisionRocket>(GrenadePrefab, Obj());
}

int Weapon_RPG::FillAmmo(int) {
    if (GrenadeView) GrenadeView->SetActive(true);
    return Bullets = 1;
}

// ---- Aiming
void Weapon_RPG::OnActionStart() {
    if (_state == States::Idle) PrepareAction();
}

void Weapon_RPG::PrepareAction() {
    _state = States::Preparing;
    LookOutControl = LookOutControlState = true;
    _blockedByDistance = false;
    PreparingEvent.Invoke();
}

void Weapon_RPG::OnActionPress() {
    if (_state == States::Preparing) CaptureShot();
}

// The path is tested with the rocket's own radius, so a gap that a thin ray would pass can still
// block the shot.
void Weapon_RPG::CaptureShot() {
    Vec3 from = Muzzle().Position();
    Vec3 way = HasAimTarget() ? Normalized(AimTarget() - from) : Muzzle().Forward();
    _shot = Pose{from, LookRotation(way)};
    auto block =
        ExplodingCollisionRocket::CastPath(from, way, BlockDistance, _sample ? _sample->CastRadius : 0);
    _blockedByDistance = bool(block);
}

// ---- Firing
void Weapon_RPG::OnActionEnd(bool canceled) {
    // The release must not end a shot that is already under way.
    if (_state == States::Firing) return;
    if (canceled) return EndAction();
    if (_state != States::Preparing) return;
    // A release may come before any press call has stored a pose.
    if (!_shot) CaptureShot();
    // Must be tested before the state changes, because it requires Preparing.
    if (!IsActionPrepared()) return EndAction();
    _state = States::Firing;
    StartRoutine(_firing, Fire());
}

// The rocket is used up only after the first wait, so letting go of the weapon before that keeps
// it loaded. An empty launcher ends the action at once.
Routine Weapon_RPG::Fire() {
    if (Bullets > 0) {
        co_await Seconds{PrepareTime};
        --Bullets;
        if (GrenadeView) GrenadeView->SetActive(false);
        LaunchRocket();
        co_await Seconds{StayAfterShotTime};
    }
    EndAction();
}

void Weapon_RPG::LaunchRocket() {
    if (_sample) {
        ExplodingCollisionRocket& rocket = CopySample(*_sample, *_shot);
        constexpr float kFarthest = 10000;
        auto target =
            AutoAim ? Physics::Ray(_shot->Position, rocket.Obj().Forward(), kFarthest) : std::nullopt;
        if (target) rocket.SetTarget(target->Object, *target);
        // Comes last, so that the rocket already has its target when it is switched on.
        rocket.Obj().SetActive(true);
    }
    ShootEvent.Invoke();
}

void Weapon_RPG::EndAction() {
    StopRoutine(_firing);
    _state = States::Idle;
    LookOutControl = LookOutControlState = false;
    _shot.reset();
    FiringEvent.Invoke();
}
