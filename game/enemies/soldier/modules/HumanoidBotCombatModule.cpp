#include "game/enemies/soldier/modules/HumanoidBotCombatModule.h"

#include "game/characters/Humanoid.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/ik/HumanoidIK.h"
#include "game/core/events/SimpleAnalyticsEvent.h"
#include "game/enemies/Timing.h"
#include "game/enemies/soldier/HumanoidBot.h"
#include "game/enemies/soldier/HumanoidBotLoadout.h"
#include "game/weapons/grenades/Weapon_BotGrenade.h"
#include "game/weapons/mounted/WeaponStand.h"
#include "game/weapons/targets/AttackTarget.h"

DESCRIBE(HumanoidBotCombatModule) {
    FIELDS(TeaseFactor, TeaseAfterReload, FirstHideTime, BeforeShootDelay, ShootDuration, AfterShootDelay,
           ShelterDuration, ShootAllBullets, BeforeReloadDelay, StayWithGrenadeTime, AutoFindEnemy,
           NearestTargetSwitchMinDistanceDelta);
    METHODS(ActivateGrenadeState);
}

using AimTargetSources = HumanoidCombatController::AimTargetSources;

Humanoid& HumanoidBotCombatModule::Body() const {
    return *Bot->Controlled;
}
HumanoidEquipController& HumanoidBotCombatModule::Equip() const {
    return *Body().EquipController;
}

// ---- Start and end of the state
void HumanoidBotCombatModule::OnStateEnter() {
    _grenadeIsCocked = false;
    Body().Input->Shooting = false;
    Ref<HumanoidCoverController> cover = Body().Cover();
    cover->EnterCoverEvent.Add(this, &HumanoidBotCombatModule::OnCoverEnter);
    cover->ExitCoverEvent.Add(this, &HumanoidBotCombatModule::OnCoverExit);
    if (cover->InCover()) OnCoverEnter();
    StartRoutine(_cor, OnStateRun());
}

void HumanoidBotCombatModule::OnCoverEnter() {
    Ref<Shelter> shelter = Body().Cover()->CurrentCover;
    if (!shelter) return;
    if (shelter->Stand) {
        _weaponStand = shelter->Stand;
        Equip().ForceSelectWeapon(_weaponStand->TargetWeapon);
    }
    _firstHideTime = FirstHideTime;
    bool peeksAtOnce = shelter->Type == Shelter::ShelterType::Empty ||
                       (shelter->Type == Shelter::ShelterType::Sit && FirstHideTime <= 0);
    if (peeksAtOnce) Body().Input->SetLookOut(true);
}

void HumanoidBotCombatModule::LeaveStand() {
    if (_weaponStand && Body().WeaponController->Context.Weapon == _weaponStand->TargetWeapon) {
        Equip().ForceHideWeapon(false);
        Equip().SelectLastWeapon();
    }
    _weaponStand = nullptr;
}

void HumanoidBotCombatModule::OnStateUpdate(StateMachine&) {
    if (_weaponStand) _weaponStand->SetTarget(Body().Body->IKController->LookAtPoint->Position());
}

void HumanoidBotCombatModule::OnStateExit(bool wasInterrupted) {
    Ref<HumanoidCoverController> cover = Body().Cover();
    cover->EnterCoverEvent.Remove(this, &HumanoidBotCombatModule::OnCoverEnter);
    cover->ExitCoverEvent.Remove(this, &HumanoidBotCombatModule::OnCoverExit);
    if (wasInterrupted && _grenadeIsCocked && !Bot->HealthController->IsAlive()) {
        _grenadeIsCocked = false;
        Bot->Loadout->GrenadeWeapon->ExplodeInHand();
        World::Destroy(Bot->Loadout->GrenadeWeapon->Obj());
    } else if (_grenadeIsCocked) {  // he throws it now
        _needThrowGrenade = _grenadeIsCocked = false;
    }
    LeaveStand();
    Body().Input->Shooting = false;
    HideUnlessOpen();
    StopRoutine(_cor);
}

void HumanoidBotCombatModule::HideUnlessOpen() {
    Ref<Shelter> shelter = Body().Cover()->CurrentCover;
    if (shelter && shelter->Type != Shelter::ShelterType::Empty) Body().Input->SetLookOut(false);
}

void HumanoidBotCombatModule::ActivateGrenadeState() {
    if (Bot->Loadout->GrenadeWeapon) _needThrowGrenade = true;
}

// ---- Whom he fights
bool HumanoidBotCombatModule::IsValidEnemyTarget(const AttackTarget& target) const {
    return target.IsActive() && Bot->Faction().IsEnemy(target.Tag);
}
bool HumanoidBotCombatModule::HasValidCurrentTarget() const {
    const HumanoidCombatController& combat = *Body().CombatController;
    if (!combat.AimTarget || !combat.AimTarget->IsActive()) return false;
    return combat.AimTargetSource == AimTargetSources::Manual || IsValidEnemyTarget(*combat.AimTarget);
}

bool HumanoidBotCombatModule::ShouldSwitchToNearest(const Ref<AttackTarget>& current,
                                                    const Ref<AttackTarget>& nearest) const {
    if (!nearest || nearest == current) return false;
    auto distanceTo = [this](const AttackTarget& target) {
        return Length(target.AimTransform().Position() - Obj().Position());
    };
    return distanceTo(*nearest) + NearestTargetSwitchMinDistanceDelta < distanceTo(*current);
}

void HumanoidBotCombatModule::FindAttackTarget() {
    HumanoidCombatController& combat = *Body().CombatController;
    bool isValid = HasValidCurrentTarget();
    if (isValid && combat.AimTargetSource == AimTargetSources::Manual) return;
    Ref<AttackTarget> nearest =
        AttackTargets::TryGetNearest(Obj().Position(), Body().SelfAttackTarget, -1,
                                     [this](AttackTarget& target) { return IsValidEnemyTarget(target); });
    if (nearest && isValid && !ShouldSwitchToNearest(combat.AimTarget, nearest)) return;
    combat.SetAimTarget(nearest, AimTargetSources::Auto);
}

// Without an enemy he stops firing and hides.
bool HumanoidBotCombatModule::CanContinueCombatCycle() {
    if (!AutoFindEnemy || HasValidCurrentTarget()) return true;
    FindAttackTarget();
    if (HasValidCurrentTarget()) return true;
    Body().Input->Shooting = false;
    HideUnlessOpen();
    return false;
}

// ---- The fight
Routine HumanoidBotCombatModule::OnStateRun() {
    while (true) {
        if (AutoFindEnemy) {
            FindAttackTarget();
            if (!HasValidCurrentTarget()) {
                co_await Seconds{0.5};
                continue;
            }
        }
        if (_weaponStand) co_await StandShootingIE();
        else if (_needThrowGrenade) co_await GrenadeThrowingIE();
        else co_await WeaponShootingIE();
        co_await NextFrame{};
    }
}

bool HumanoidBotCombatModule::NeedsFirstWeapon() const {
    const HumanoidBotLoadout& loadout = *Bot->Loadout;
    Ref<Weapon> held = Equip().SelectedWeapon();
    return !held || (loadout.GrenadeWeapon && held != loadout.FirstWeapon);
}

Routine HumanoidBotCombatModule::TakeFirstWeapon() {
    // With empty hands he doesn't hide first: in the open he couldn't.
    co_await Until{[this] {
        return !Equip().SelectedWeapon() || Body().CombatController->LookOut->LookOutValue < 0.1f;
    }};
    Equip().SelectWeapon(Bot->Loadout->FirstWeapon);
    co_await Until{[this] { return !Equip().SwapAction; }};
}

Routine HumanoidBotCombatModule::WeaponShootingIE() {
    bool teases = Random::Chance(TeaseFactor);
    if (NeedsFirstWeapon()) {
        Body().Input->SetLookOut(false);
        co_await TakeFirstWeapon();
        Ref<Weapon> held = Equip().SelectedWeapon();
        if (held && held == Bot->Loadout->GrenadeWeapon) co_return;  // he was interrupted
    }
    if (_firstHideTime > 0) {
        Body().Input->SetLookOut(false);
        co_await Seconds{_firstHideTime};
        _firstHideTime = 0;
    }
    if (Bot->AimPointer && Bot->CanRebaseAimPointer()) Bot->AimPointer->ForceApply();

    if (!CanContinueCombatCycle()) co_return;
    Body().Input->SetLookOut(true);
    co_await Until{[this] { return Body().CombatController->LookOut->IsLookOut; }};
    co_await About(BeforeShootDelay, 0.15f, 0.15f);
    if (!CanContinueCombatCycle()) co_return;
    co_await FireBurst();
    if (CanContinueCombatCycle()) co_await Recover(teases);
}

// After a burst he may reload; then he taunts or hides.
Routine HumanoidBotCombatModule::Recover(bool teases) {
    Ref<IWeaponReloadable> magazine = Body().WeaponController->Context.Reloadable;
    bool reloads = magazine && (magazine->Bullets <= 0 || (!magazine->IsFull() && Random::Chance(0.3f)));
    if (reloads) {
        co_await Seconds{BeforeReloadDelay};
        if (!CanContinueCombatCycle()) co_return;
        Body().Reload();
        co_await Until{[this] { return !Body().CombatController->IsActionPlaying(); }};
    }

    if (!TeaseAfterReload) teases = Random::Chance(TeaseFactor);
    else if (reloads) teases = true;
    if (teases) {
        if (!CanContinueCombatCycle()) co_return;
        Body().Tease();
        co_await Until{[this] { return !Body().CombatController->IsActionPlaying(); }};
    } else {
        HideUnlessOpen();
        co_await About(ShelterDuration, 0.15f, 0.30f);
    }
    co_await About(AfterShootDelay, 0.15f, 0.25f);
}

Routine HumanoidBotCombatModule::FireBurst() {
    Ref<IWeaponReloadable> magazine = Body().WeaponController->Context.Reloadable;
    Body().Input->Shooting = true;
    float left = ShootDuration + Random::Range(-0.15f, 0.15f);
    while (left > 0 && CanContinueCombatCycle() && !(magazine && magazine->Bullets <= 0)) {
        left -= Time::Delta;
        co_await NextFrame{};
    }
    Body().Input->Shooting = false;
    co_await Until{[this] { return !Body().WeaponController->IsReloading; }};
}

Routine HumanoidBotCombatModule::StandShootingIE() {
    co_await About(BeforeShootDelay, 0.15f, 0.15f);
    if (!CanContinueCombatCycle()) co_return;
    Body().Input->Shooting = true;
    float magazine = ShootAllBullets && _weaponStand ? _weaponStand->MagazineTime() : 0;
    if (magazine > 0) {
        for (double end = Time::Now + magazine; Time::Now < end;) {
            if (!CanContinueCombatCycle()) co_return;
            co_await NextFrame{};
        }
        Body().Input->Shooting = false;
    } else {
        co_await About(ShootDuration, 0.15f, 0.15f);
        if (!CanContinueCombatCycle()) co_return;
        Body().Input->Shooting = false;
        const WeaponContext& held = Body().WeaponController->Context;
        if (held.Reloadable && !held.Weapon->IgnoreConsumption() && !held.Reloadable->IsFull() &&
            Random::Chance(0.4f))
            Body().Reload();
    }
    co_await About(AfterShootDelay, 0.15f, 0.25f);
    co_await About(ShelterDuration, 0.15f, 0.30f);
}

Routine HumanoidBotCombatModule::GrenadeThrowingIE() {
    Ref<Weapon_BotGrenade> grenade = Bot->Loadout->GrenadeWeapon;
    grenade->Obj().SetActive(true);
    Equip().SelectWeapon(grenade);
    co_await Until{[this] { return !Equip().SwapAction && !Body().CombatController->IsActionPlaying(); }};
    if (Equip().SelectedWeapon() != grenade) {  // he was interrupted and throws after his next burst
        co_await WeaponShootingIE();
        co_return;
    }
    Body().Input->Shooting = true;
    _grenadeIsCocked = true;
    co_await Seconds{StayWithGrenadeTime};
    Body().Input->Shooting = false;  // he throws
    co_await Until{[this] { return !Bot->Loadout->GrenadeWeapon->ThrowingAction(); }};
    if (Bot->Loadout->GrenadeWeapon->Throwed())  // otherwise something took it from his hand
        SimpleAnalyticsEvent::SendEvent_AppMetrica("EnemyThrowedGrenade");
    _needThrowGrenade = _grenadeIsCocked = false;
    Body().Input->SetLookOut(false);
    Body().Input->Shooting = false;
}
