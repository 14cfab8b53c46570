/*
 * Turns the pivots to the aim at once and moves the weapon mount beneath them for effect only.
 * SetAngles stores the target and rotates the pivots; OnFrame then combines recoil, lag and sway
 * into the mount's local pose. Enter has to run first, since OnFrame does nothing while the rig is
 * inactive, and Exit puts the mount back to rest.
 */
#include "game/player/scope/ScopeWeaponRig.h"

#include "engine/math/Noise.h"
#include "engine/math/Random.h"

DESCRIBE(ScopeWeaponRig) {
    FIELDS(YawPivot, PitchPivot, WeaponMount, ScopeCamera, WeaponLagTime, MaxWeaponLagOffset,
           MaxWeaponLagPosition, RecoilPosition, RecoilRotation, RecoilRotationRandom, RecoilReturnTime,
           WeaponSwayAmount, WeaponSwaySpeed, WeaponSwayRollAmount);
    NEEDS(WeaponMount, ScopeCamera);
    METHODS(Recoil, AlignScopeCamera);
}

void ScopeWeaponRig::Enter(Vec2 angles) {
    // Starting at the target leaves no lag to catch up with on the first frame.
    _weaponAngles = angles;
    _weaponAnglesVelocity = {};
    // A random start between 0 and 100 in the noise makes the sway differ from one stay to the
    // next.
    _swaySeed = Random::Range(0.f, 1.f) * 100;
    _active = true;
    SetAngles(angles);
    ResetWeaponMount();
}
void ScopeWeaponRig::Exit() {
    _active = false;
    _weaponAnglesVelocity = {};
    ResetWeaponMount();
}
void ScopeWeaponRig::SetAngles(Vec2 angles) {
    _targetAngles = angles;
    if (YawPivot) YawPivot->SetLocalRotation(Euler({0, angles.x, 0}));
    if (PitchPivot) PitchPivot->SetLocalRotation(Euler({angles.y, 0, 0}));
}
void ScopeWeaponRig::ResetWeaponMount() {
    _recoilPosition = _recoilPositionVelocity = _recoilRotation = _recoilRotationVelocity = {};
    _weaponLagOffset = {};
    WeaponMount->SetLocalPosition({});
    WeaponMount->SetLocalRotation({});
}
void ScopeWeaponRig::AlignScopeCamera() {
    ScopeCamera->SetParent(PitchPivot.Get());
    ScopeCamera->SetLocalPosition({});
    ScopeCamera->SetLocalRotation({});
}

// Adds to what is left of earlier shots, so quick fire builds up while OnFrame draws it back to
// zero. With the defaults each shot turns the pitch by -3 to -5 degrees.
void ScopeWeaponRig::Recoil() {
    _recoilPosition = _recoilPosition + RecoilPosition;
    float x = Random::Range(-RecoilRotationRandom.x, RecoilRotationRandom.x);
    float y = Random::Range(-RecoilRotationRandom.y, RecoilRotationRandom.y);
    float z = Random::Range(-RecoilRotationRandom.z, RecoilRotationRandom.z);
    _recoilRotation = _recoilRotation + RecoilRotation + Vec3{x, y, z};
}

// ---- Each frame
void ScopeWeaponRig::OnFrame() {
    if (!_active) return;
    _recoilPosition = SmoothDamp(_recoilPosition, {}, _recoilPositionVelocity, RecoilReturnTime, Time::Delta);
    _recoilRotation = SmoothDamp(_recoilRotation, {}, _recoilRotationVelocity, RecoilReturnTime, Time::Delta);
    StepLag();
    // Turns degrees of lag into metres: 2.5 of at most 5 degrees gives half of 0.04, so 0.02. Both
    // parts of MaxWeaponLagOffset are divisors and must be above 0.
    Vec2 lag{_weaponLagOffset.x / MaxWeaponLagOffset.x * MaxWeaponLagPosition.x,
             _weaponLagOffset.y / MaxWeaponLagOffset.y * MaxWeaponLagPosition.y};
    WeaponMount->SetLocalPosition(_recoilPosition + Vec3{lag.x, lag.y, 0});
    WeaponMount->SetLocalRotation(Euler(_recoilRotation) * Sway());
}

void ScopeWeaponRig::StepLag() {
    // No lag time means that the weapon follows the aim exactly; old lag is cleared too.
    if (WeaponLagTime <= 0) {
        _weaponAngles = _targetAngles;
        _weaponLagOffset = _weaponAnglesVelocity = {};
        return;
    }
    Vec2 lag = SmoothDamp(_weaponAngles, _targetAngles, _weaponAnglesVelocity, WeaponLagTime, Time::Delta) -
               _targetAngles;
    _weaponLagOffset = {std::clamp(lag.x, -MaxWeaponLagOffset.x, MaxWeaponLagOffset.x),
                        std::clamp(lag.y, -MaxWeaponLagOffset.y, MaxWeaponLagOffset.y)};
    // Written back after clamping, so the weapon is dragged along at the limit: if the aim leaps
    // from 0 to 20 degrees, it is at 15 straight away and eases in from there.
    _weaponAngles = _targetAngles + _weaponLagOffset;
}

Quat ScopeWeaponRig::Sway() const {
    // An amount of 0 switches off the roll as well, whatever WeaponSwayRollAmount says.
    if (WeaponSwayAmount <= 0) return {};
    float time = float(Time::Now) * WeaponSwaySpeed;
    // The different seeds keep the three axes from swaying in step.
    auto around = [&](float seed) { return Noise(_swaySeed + seed, time) - 0.5f; };
    return Euler(
        {around(0) * WeaponSwayAmount, around(10) * WeaponSwayAmount, around(20) * WeaponSwayRollAmount});
}
