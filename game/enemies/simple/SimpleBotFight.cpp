// How a simple soldier fights.
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/ik/HumanoidIK.h"
#include "game/core/events/SimpleAnalyticsEvent.h"
#include "game/enemies/Timing.h"
#include "game/enemies/simple/SimpleBot.h"

// ---- Whom he fights
bool SimpleBot::IsValidEnemyTarget(const AttackTarget& target) const {
    return target.IsActive() && Faction.IsEnemy(target.Tag);
}

void SimpleBot::UpdateAttackTarget() {
    // He doesn't switch to a nearer enemy while the old one is still valid.
    if (EnemyTarget && IsValidEnemyTarget(*EnemyTarget)) return;
    EnemyTarget =
        AttackTargets::TryGetNearest(Obj().Position(), SelfTarget, -1,
                                     [this](AttackTarget& target) { return IsValidEnemyTarget(target); });
    // Without an enemy the look point is told to follow nothing, rather than the last target.
    if (_lookAtTarget) _lookAtTarget->Target = EnemyTarget ? &EnemyTarget->AimTransform() : nullptr;
}

bool SimpleBot::TargetIsHide() const {
    auto enemy = EnemyTarget ? EnemyTarget->Obj().GetComponentInParent<Humanoid>() : nullptr;
    // A target that is no humanoid, or has no combat controller, counts as hiding, so he fires
    // bursts at it if BurstIfTargetHide is set.
    return !enemy || !enemy->CombatController || !enemy->CombatController->LookOut->IsLookOut;
}

// ---- From cover to cover
Routine SimpleBot::Think() {
    while (true) {
        while (!Controlled->Cover()->InCover()) co_await NextFrame{};
        // Set only after the search has finished, so one that Stop cuts short is made again after
        // the next Play. Later shelters are not searched.
        if (!_onShelterEntered) {
            co_await LookForStand();
            _onShelterEntered = true;
        }
        // The fight has its own handle, so StopCombat can end it while the mind runs on and waits
        // for the handle to clear.
        if (_canCombat && !_combatCor) StartRoutine(_combatCor, Fight());
        while (_combatCor) co_await NextFrame{};
        // Needed when he is in cover but may not fight: neither wait above then gives up the
        // frame, and the loop would spin forever.
        co_await NextFrame{};
    }
}

Routine SimpleBot::LookForStand() {
    co_await NextFrame{};
    Ref<Shelter> shelter = Controlled->Cover()->CurrentCover;
    _weaponStand = shelter ? shelter->Obj().GetComponentInChildren<WeaponStand>() : nullptr;
    if (!_weaponStand || !_weaponStand->TargetWeapon) co_return;
    Controlled->EquipController->ForceSelectWeapon(_weaponStand->TargetWeapon);
}

Routine SimpleBot::Fight() {
    // The enemy is chosen once per cycle; one that dies during a volley is replaced in the next.
    UpdateAttackTarget();
    if (!EnemyTarget) co_return;
    // The mounted gun goes before the grenade, so a soldier who has one doesn't reach
    // ThrowGrenade.
    if (_weaponStand) co_await ShootFromStand();
    else if (_grenadeState) co_await ThrowGrenade();
    else co_await ShootFromCover();
}

// ---- With his own gun
Routine SimpleBot::ShootFromCover() {
    if (_grenadeWeapon && Controlled->EquipController->SelectedWeapon() != _firstWeapon)
        co_await TakeFirstWeapon();
    // Cleared only after the wait: if the fight is cut short meanwhile, he hides for the full time
    // again.
    if (FirstHideTime > 0) {
        co_await Seconds{FirstHideTime};
        FirstHideTime = 0;
    }
    if (_lookAtTarget && !Controlled->CombatController->LookOut->IsLookOut) _lookAtTarget->ForceApply();
    Controlled->Input->SetLookOut(true);
    co_await Until{[this] { return Controlled->CombatController->LookOut->IsLookOut; }};
    co_await About(BeforeShootDelay, 0.15f, 0.15f);
    if (BurstIfTargetHide && TargetIsHide()) co_await FireBursts();
    else co_await FireVolley();
    // Firing may itself have led to a reload; ReloadByChance should see the magazine after it.
    co_await Until{[this] { return !Controlled->WeaponController->IsReloading; }};
    co_await ReloadByChance();
    co_await About(AfterShootDelay, 0.15f, 0.25f);
    co_await Tease();
    Ref<Shelter> shelter = Controlled->Cover()->CurrentCover;
    // In an empty shelter, or none, he stays out, and the wait for LookOut at the start of the
    // next cycle passes at once.
    if (shelter && shelter->Type != Shelter::ShelterType::Empty) Controlled->Input->SetLookOut(false);
    co_await About(ShelterDuration, 0.15f, 0.3f);
}

Routine SimpleBot::TakeFirstWeapon() {
    // With empty hands he doesn't hide first: in the open he couldn't.
    co_await Until{[this] {
        // ThrowGrenade ends by taking him back into cover, which lets LookOutValue sink below 0.1.
        return !Controlled->EquipController->SelectedWeapon() ||
               Controlled->CombatController->LookOut->LookOutValue < 0.1f;
    }};
    Controlled->EquipController->SelectWeapon(_firstWeapon);
    co_await Until{[this] { return !Controlled->EquipController->SwapAction; }};
}

Routine SimpleBot::FireVolley() {
    Controlled->Input->Shooting = true;
    co_await About(ShootDuration, 0.15f, 0.15f);
    // If the fight is cut short during the wait, this line doesn't run; StopCombat releases the
    // trigger instead.
    Controlled->Input->Shooting = false;
}

// What a burst takes longer on a slow machine comes off the pause after it.
Routine SimpleBot::FireBursts() {
    // The bursts keep to a timetable. With a duration of 1, no variation and steps of 0.23, they
    // start at 0, 0.23, 0.46, 0.69 and 0.92: five bursts, the last pause running past the end.
    double next = Time::Now, end = next + ShootDuration + Random::Range(-0.15f, 0.15f);
    while (next < end) {
        float held = Random::Range(BurstDelayRange.x, BurstDelayRange.y);
        float pause = Random::Range(AfterBurstShootDelayRange.x, AfterBurstShootDelayRange.y);
        next += held + pause;
        Controlled->Input->Shooting = true;
        // At 0.05 seconds a frame, a burst of 0.03 is held for 0.075; of a step of 0.23, a pause
        // of about 0.155 remains.
        co_await Seconds{std::max(held, 1.5f * Time::Delta)};  // the gun fires one frame later
        Controlled->Input->Shooting = false;
        co_await Seconds{next - Time::Now};
    }
}

Routine SimpleBot::ReloadByChance() {
    Ref<IWeaponReloadable> magazine = Controlled->WeaponController->Context.Reloadable;
    if (!magazine || magazine->IsFull()) co_return;
    // An empty magazine is always reloaded, a partly used one in about three cycles of ten.
    if (magazine->Bullets > 0 && !Random::Chance(0.3f)) co_return;
    Controlled->Reload();
    co_await Until{[this] { return !Controlled->WeaponController->IsReloading; }};
}

// ---- With a mounted gun
Routine SimpleBot::ShootFromStand() {
    Controlled->Input->SetLookOut(true);
    co_await Until{[this] { return Controlled->CombatController->LookOut->IsLookOut; }};
    co_await About(BeforeShootDelay, 0.15f, 0.15f);
    // The stand is tested again because it may have gone during the waits. A time of 0 leads to an
    // ordinary volley.
    float magazine = ShootAllBullets && _weaponStand ? _weaponStand->MagazineTime() : 0;
    if (magazine > 0) {
        Controlled->Input->Shooting = true;
        co_await Seconds{magazine};
        Controlled->Input->Shooting = false;
    } else {
        co_await FireVolley();
    }
    const WeaponContext& held = Controlled->WeaponController->Context;
    bool isEmpty = held.IsNeedReload();
    // An empty gun is reloaded at once, a partly used one in about four cycles of ten, and one
    // that uses up no ammunition not at all.
    if (held.Reloadable && !held.Weapon->IgnoreConsumption() && !held.Reloadable->IsFull() &&
        (isEmpty || Random::Chance(0.4f)))
        Controlled->Reload();
    // He stays out at the gun through both pauses, since nothing in this routine calls
    // SetLookOut(false).
    co_await About(AfterShootDelay, 0.15f, 0.25f);
    co_await About(ShelterDuration, 0.15f, 0.3f);
}

// ---- With a grenade
Routine SimpleBot::ThrowGrenade() {
    _grenadeWeapon->Obj().SetActive(true);
    Controlled->EquipController->SelectWeapon(_grenadeWeapon);
    co_await Until{[this] { return !Controlled->EquipController->SwapAction; }};
    // From here on StopCombat leaves the trigger held, and Die lets the grenade explode in his
    // hand.
    _grenadeIsCocked = true;
    Controlled->Input->Shooting = true;
    co_await Seconds{StayWithGrenadeTime};
    Controlled->Input->Shooting = false;  // he throws
    // The grenade may be gone before the throw ends; without the first test he would read a
    // missing object.
    co_await Until{[this] { return !_grenadeWeapon || !_grenadeWeapon->ThrowingAction(); }};
    if (_grenadeWeapon && _grenadeWeapon->Throwed())  // otherwise something took it from his hand
        SimpleAnalyticsEvent::SendEvent_AppMetrica("EnemyThrowedGrenade");
    // One order gives one throw. If StopCombat ends the routine before this line, the order stands
    // and the next Fight comes back here.
    _grenadeState = _grenadeIsCocked = false;
    Controlled->Input->SetLookOut(false);
}

// ---- Taunts
Routine SimpleBot::Tease() {
    if (Controlled->Motion->InProcess()) co_return;  // a taunt would stop him on his way
    if (!TeaseList || TeaseList->Clips.empty() || _teaseCounter >= TeaseCount || !Random::Chance(TeaseFactor))
        co_return;
    // Counted before it plays, so a taunt that is cut short is used up as well.
    ++_teaseCounter;
    // A copy, so setting the layer doesn't change the shared list.
    AnimatorClipData clip = Random::Pick(TeaseList->Clips);
    clip.Layer = Controlled->Body->AnimatorLayersConfig->UpperBodyIndex;
    // The time his aim takes to blend out: a speed of 4 gives 0.25 seconds. The aim reference
    // changes only after that.
    float lowering = Divide(1, Controlled->Body->IKController->BlendOutSpeed);

    // Set before the first change to his pose, so CancelTease can undo a taunt stopped at any
    // later point.
    _teaseState = true;
    Controlled->PrepareToCutscene();
    Controlled->CombatController->SetLookOutForced(true);  // he shows himself
    Controlled->GetAnimator().CrossFade(clip.Name, 0.4f, clip.Layer);
    co_await Seconds{lowering};
    Controlled->CombatController->SetIKAimReferenceOverride(Controlled->Body->Head);
    Controlled->CombatController->SetLookAtRequested(true);
    TeaseEvent.Invoke();
    co_await Seconds{clip.Lenght(Controlled->GetAnimator())};
    Controlled->CombatController->SetLookAtRequested(false);
    co_await Seconds{lowering};
    CancelTease();
}

void SimpleBot::CancelTease() {
    // StopCombat calls this whether he taunts or not. Without the test, each order to stop would
    // force the idle pose on him and end a cutscene that isn't his.
    if (!std::exchange(_teaseState, false)) return;
    HumanoidCombatController& combat = *Controlled->CombatController;
    combat.SetLookAtRequested(false);
    combat.SetLookOutForced(false);
    combat.ResetIKAimReferenceOverride();
    Controlled->GetAnimator().CrossFade("Idle", 0.25f,
                                        Controlled->Body->AnimatorLayersConfig->UpperBodyIndex);
    Controlled->RestoreFromCutsceneWithWeapon();
}
