/*
 * Fires a single ray on a press and reports what it hit. Scope mode, which permits the shot, is a
 * flag with two hooks; the scope's models and mask are passed on to an optional view and do not
 * touch that flag. So a caller that changes only the view neither allows nor forbids firing.
 */
#include "game/weapons/guns/Weapon_Sniper.h"

#include "engine/physics/Physics.h"
#include "game/core/events/GameEvents.h"
#include "game/weapons/damage/IDamageable.h"
#include "game/weapons/impacts/MaterialImpactManager.h"

DESCRIBE(Weapon_Sniper) {
    FIELDS(Damage, _scopePoint, _scopeView, ScopeModeEnterEvent, ScopeModeExitEvent);
    NEEDS(_scopePoint);
    METHODS(EnterScopeMode, ExitScopeMode);
}

void Weapon_Sniper::OnCreated() {
    if (_scopeView) _scopeView->Initialize();
}

// ---- The scope
void Weapon_Sniper::EnterScopeView() {
    if (_scopeView) _scopeView->EnterScopeView();
}
void Weapon_Sniper::ExitScopeView() {
    if (_scopeView) _scopeView->ExitScopeView();
}
void Weapon_Sniper::ShowScopeMask() {
    if (_scopeView) _scopeView->ShowScopeMask();
}
void Weapon_Sniper::HideScopeMask() {
    if (_scopeView) _scopeView->HideScopeMask();
}

void Weapon_Sniper::EnterScopeMode() {
    _isScoped = true;
    ScopeModeEnterEvent.Invoke();
}

void Weapon_Sniper::ExitScopeMode() {
    _isScoped = false;
    ScopeModeExitEvent.Invoke();
}

// ---- The shot
void Weapon_Sniper::OnActionStart() {
    if (!_isScoped) return;
    HitAlong(GetShotDirection(ShootPoint.Get()));
    // Invoked for a miss as well, since HitAlong reports nothing back.
    ShootEvent.Invoke();
}

void Weapon_Sniper::HitAlong(Vec3 way) {
    constexpr float kRange = 1000;
    auto hit = Physics::Ray(Muzzle().Position(), way, kRange, {.Layers = DefaultShotMask()});
    if (!hit) return;
    // Stays false for things that cannot be damaged, so that walls still get their mark.
    bool isIgnored = false;
    // Looked up on the body's object, while HitObject names the exact part that was struck.
    if (auto victim = hit->BodyObject->GetComponent<IDamageable>()) {
        DamageResult result = victim->OnDamage({.Type = DamageTypes::None,
                                                .Value = DamageMultiplier * float(Damage),
                                                .Direction = way,
                                                .Point = hit->Point,
                                                .Normal = hit->Normal,
                                                .HitObject = hit->Object,
                                                .DestructionTier = 1});
        isIgnored = result.IsIgnored;
        if (!isIgnored) GameEvents::WeaponHitWithDamage.Raise(this, OwnerID);
    }
    // Raised even when the victim ignored the damage; only the mark and the damage event are held
    // back then.
    GameEvents::WeaponHit.Raise(hit->Surface);
    if (!isIgnored) MaterialImpactManager::Impact(*hit);
}
