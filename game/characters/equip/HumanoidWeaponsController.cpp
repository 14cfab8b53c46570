/*
 * Works the weapon that is in the hands: attaches it, sets the IK goals of the hands, passes the
 * main action on and runs reloads. Context holds the current weapon and its interfaces;
 * ApplyWeapon fills it and Detach resets it. OnFrame updates the animator, OnLateFrame sets the
 * hand goals, and OnAfterIk then aims and acts. Reload only starts the animation; the clip's
 * events carry it on through OnAnimatorEvent, and EndReload and CancelReload both leave it through
 * LeaveReload.
 */
#include "game/characters/equip/HumanoidWeaponsController.h"

#include "engine/core/text/Text.h"
#include "game/characters/Humanoid.h"
#include "game/characters/animation/AnimatorEvents.h"
#include "game/characters/animation/AnimatorStateEvent.h"
#include "game/characters/animation/HumanoidAnimation.h"
#include "game/characters/animation/WeaponAnimatorController.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/body/HumanoidThrowPoints.h"
#include "game/characters/equip/HumanoidWeaponEventsSO.h"
#include "game/characters/hands/Fingers.h"
#include "game/characters/ik/AfterIKCallerGlobal.h"
#include "game/characters/ik/HumanoidIK.h"
#include "game/core/Order.h"
#include "game/weapons/ammo/WeaponMagazine.h"

using EquipTypes = Weapon::EquipTypes;

DESCRIBE(HumanoidWeaponsController) {
    FIELDS(HeavyWeaponPoint, StartReloadEvent, EndReloadEvent, CancelReloadEvent, ShootEvent, ThrowedEvent,
           ActionCanceledEvent, AfterWeaponUpdateEvent);
    METHODS(CancelReload, CancelMainAction, SwitchFireMode, OnMainActionCanceled, DisableWantsIK,
            RestoreWantsIK);
    LATE_ORDER(LateOrder::HandGoals);
}

// ---- Starting
void HumanoidWeaponsController::OnCreated() {
    AfterIKCallerGlobal::LateUpdateEvent.Add(this, &HumanoidWeaponsController::OnAfterIk);
}

void HumanoidWeaponsController::Init(Ref<Humanoid> owner) {
    AfterIKCallerGlobal::Ensure();
    _owner = owner;
    _body = owner->Body;
    _weaponAnimator = _body->WeaponAnimator;
    // The loop ends at the first index that gives no behaviour. Each state with this key reports
    // its exit, so that a reload can be finished even if the clip's last event doesn't come.
    for (int i = 0; auto* reload = owner->GetAnimator().Behaviour<AnimatorStateEvent>(i); ++i)
        if (EqualsIgnoringCase(reload->Key, "reload_events"))
            reload->ExitEvent.Add(this, &HumanoidWeaponsController::OnReloadStateLeft);
    owner->Animation->EventsListener().Event.Add(this, &HumanoidWeaponsController::OnAnimatorEvent);
}

// ---- Ammunition
void HumanoidWeaponsController::RegisterAmmoEntry(Ref<Weapon> weapon, std::shared_ptr<AmmoEntry> entry) {
    if (!weapon) return;
    // Drops the weapon's earlier entry together with those of destroyed weapons, so a weapon has
    // at most one.
    std::erase_if(_ammoEntries, [&](auto& it) { return !it.first || it.first == weapon; });
    // Context keeps its own pointer from ApplyWeapon, so a held weapon needs the new entry here.
    // The copy must be made before the move below empties the parameter.
    if (Context.Weapon == weapon) Context.AmmoEntry = entry;
    _ammoEntries.emplace_back(weapon, std::move(entry));
}
// The test for a null weapon matters: the entry of a destroyed weapon stays in the list with an
// empty reference until the next registration, and a null argument would match it.
std::shared_ptr<AmmoEntry> HumanoidWeaponsController::GetAmmoEntry(const Ref<Weapon>& weapon) const {
    for (const auto& [owner, entry] : _ammoEntries)
        if (weapon && owner == weapon) return entry;
    return nullptr;
}

// ---- Into the hand and out of it
void HumanoidWeaponsController::ApplyWeapon(Ref<Weapon> weapon) {
    // A trigger that hasn't been used yet would otherwise fire with the next weapon.
    _owner->GetAnimator().ResetTrigger("Shoot");
    // Detach works on Context, so it must run before SetWeapon replaces the old weapon there.
    if (Context.Exists()) Detach();
    _canUseLeftHand = _canUseRightHand = false;
    if (weapon) {
        Context.SetWeapon(weapon, GetAmmoEntry(weapon));
        weapon->ShootEvent.Add(this, &HumanoidWeaponsController::OnShoot);
        if (Context.Throw) Context.Throw->ThrowCompleted.Add(this, &HumanoidWeaponsController::OnThrown);
        // The hands and the owner are set before Attach, because that ends by calling the weapon's
        // own Grip.
        TakeHands();
        weapon->OwnerID = _owner->ID;
        Attach();
    } else {
        _body->IKController->SetLeftFingerPose(nullptr);
        _body->IKController->SetRightFingerPose(nullptr);
    }
    RestoreWantsIK();
}

// Usually the weapon is attached to the right hand, and IK brings the left hand to it. For a heavy weapon, or
// one on a stand, IK brings both hands.
void HumanoidWeaponsController::TakeHands() {
    if (!Context.Sokets) return;
    IWeaponSockets& sockets = *Context.Sokets;
    sockets.LeftOwnerHand = _body->LeftItemSocket;
    sockets.RightOwnerHand = _body->RightItemSocket;
    // For a dual weapon both flags stay false, as ApplyWeapon has just set them.
    if (sockets.IsDual) return;
    const Weapon& weapon = *Context.Weapon;
    // A left-handed weapon swaps the roles: it sits in the left hand, and IK may bring only the
    // right one.
    _canUseLeftHand = sockets.LeftHandPoint && !weapon.LeftHanded;
    _canUseRightHand =
        sockets.RightHandPoint && (weapon.LeftHanded || weapon.WeaponOnStand || sockets.IsHeavy);
}

void HumanoidWeaponsController::Attach() {
    HumanoidIK& ik = *_body->IKController;
    // Cleared first, because a weapon without hand points sets no poses and would keep those of
    // the one before.
    ik.SetLeftFingerPose(nullptr);
    ik.SetRightFingerPose(nullptr);
    Ref<Weapon> weapon = Context.Weapon;
    if (!weapon->WeaponOnStand) {
        Ref<SceneObject> left, right;
        if (Context.Sokets) {
            left = Context.Sokets->LeftHandPoint;
            right = Context.Sokets->RightHandPoint;
        }
        if (weapon->LeftHanded) ik.PlaceInToLeftHand(&weapon->Obj(), left);
        else ik.PlaceInToRightHand(&weapon->Obj(), right);
        if (left) ik.SetLeftFingerPose(left->GetComponent<FingerPose>());
        if (right) ik.SetRightFingerPose(right->GetComponent<FingerPose>());
    }
    weapon->Grip();
}

void HumanoidWeaponsController::Detach() {
    Ref<Weapon> weapon = Context.Weapon;
    weapon->OwnerID = "";
    weapon->ShootEvent.Remove(this, &HumanoidWeaponsController::OnShoot);
    weapon->ClearAimTarget();
    if (Context.Throw) Context.Throw->ThrowCompleted.Remove(this, &HumanoidWeaponsController::OnThrown);
    if (!weapon->WeaponOnStand) {
        // Read before unparenting, which works the holder's scale into the local one: with a
        // holder scaled to 1.1, a weapon of size 1 would stay at 1.1 and grow with each change of
        // hands.
        Vec3 ownSize = weapon->Obj().LocalScale();  // in a tall man's hands the weapon was larger
        weapon->Obj().SetParentKeepingWorld(nullptr);
        weapon->Obj().SetLocalScale(ownSize);
    }
    weapon->ActionEnd(true);
    weapon->UnGrip();
    // Forgetting the input lets a button that is still held count as a new press for the next
    // weapon.
    _lastMainActionInput = false;
    HumanoidIK& ik = *_body->IKController;
    ik.SetLeftFingerPose(nullptr);
    ik.SetRightFingerPose(nullptr);
    ik.SetLeftHandPosition(nullptr);
    ik.SetRightHandPosition(nullptr);
    // Must come before the reset, since LeaveReload finds the magazine through Context.
    CancelReload();
    Context.Reset();
}

void HumanoidWeaponsController::StartWeaponTransition() {
    // The flag makes repeated calls harmless: only the first start switches IK off, and an end
    // without a start, as from ForceHideWeapon, does nothing.
    if (!std::exchange(_weaponTransitionActive, true)) DisableWantsIK();
}
void HumanoidWeaponsController::EndWeaponTransition() {
    if (std::exchange(_weaponTransitionActive, false)) RestoreWantsIK();
}
AimPoseOffsetData HumanoidWeaponsController::GetWeaponAimOffset() const {
    return Context.Exists() ? Context.Weapon->GetAimPoseOffset() : AimPoseOffsetData{};
}
void HumanoidWeaponsController::SwitchFireMode(int index) {
    if (Context.FireMode) Context.FireMode->SelectFireMode(index);
}

// ---- Each frame
void HumanoidWeaponsController::OnFrame() {
    if (!_weaponAnimator) return;
    // Without this IsReloading would stay set, and CanReload would refuse the next weapon.
    if (!Context.Exists()) CancelReload();  // the weapon was destroyed in his hands
    _weaponAnimator->SetIsEquipped(Context.Exists());
    _weaponAnimator->SetEquipType(Context.Exists() ? int(Context.Weapon->EquipType) : 0);
    if (Context.Exists())
        _owner->GetAnimator().SetLayerWeight(_body->AnimatorLayersConfig->RecoilIndex,
                                             Context.Weapon->RecoilPower);
}

void HumanoidWeaponsController::OnLateFrame() {
    if (!Context.Exists() || !Context.Sokets) return;
    HumanoidIK& ik = *_body->IKController;
    IWeaponSockets& sockets = *Context.Sokets;
    // During a reload the left hand is left out, because it handles the magazine.
    if (!Context.Weapon->LeftHanded && !IsReloading) ik.SetLeftHandPosition(sockets.LeftHandPoint);
    ik.SetRightHandPosition(sockets.IsHeavy && HeavyWeaponPoint ? HeavyWeaponPoint : sockets.RightHandPoint);
    if (Context.Weapon->EquipType == EquipTypes::Throwing) PlaceThrowOrigin();
}

void HumanoidWeaponsController::PlaceThrowOrigin() {
    HumanoidIK& ik = *_body->IKController;
    if (!ik.ThrowPoints) return LogError(*this, "IK ThrowPoints is null");
    const HumanoidThrowPoints& points = *ik.ThrowPoints;
    const Ref<SceneObject>& from = ThrowSide == ThrowPointSides::LeftSit    ? points.SitL
                                   : ThrowSide == ThrowPointSides::RightSit ? points.SitR
                                   : ThrowSide == ThrowPointSides::LeftStay ? points.StayL
                                                                            : points.StayR;
    if (!from || !Context.Sokets->ShootPoint) return;
    Vec3 way = ik.LookAtPoint->Position() - from->Position();
    Context.Sokets->ShootPoint->SetPosition(from->Position());
    // Below one hundredth the direction is too short to give a reliable rotation, so the former
    // one stays.
    if (Length(way) > 0.01f) Context.Sokets->ShootPoint->SetRotation(LookRotation(way));
}

void HumanoidWeaponsController::OnAfterIk() {
    // This is called by a global event and not by the component's own frame calls, so it checks
    // for itself that the component is live.
    if (!IsLive() || !Context.Exists()) return;
    // Set before the action is passed on, so that a shot in this frame uses this frame's target.
    Context.Weapon->SetAimTarget(_body->IKController->LookAtPoint->Position());
    bool isThrown = Context.Weapon->EquipType == EquipTypes::Throwing;
    // For other than throwing weapons a reload counts as letting go of the button. If it is held
    // throughout, the weapon gets ActionEnd when the reload begins and ActionStart after it.
    FeedMainAction(MainActionInput && (isThrown || !IsReloading));
    AfterWeaponUpdateEvent.Invoke();
}

// Turns the input into start, press and end calls. Over four frames of off, on, on, off the weapon
// gets nothing, ActionStart, ActionPress and ActionEnd.
void HumanoidWeaponsController::FeedMainAction(bool input) {
    Ref<Weapon> weapon = Context.Weapon;
    if (input && _lastMainActionInput) return weapon->ActionPress();
    if (input == _lastMainActionInput) return;
    _lastMainActionInput = input;
    // The request to cancel is used up at the next change of input, so it can't affect a later
    // one.
    bool canceled = std::exchange(_cancelMainAction, false);
    if (input) weapon->ActionStart();
    else weapon->ActionEnd(canceled);
    if (canceled) ActionCanceledEvent.Invoke();
}

void HumanoidWeaponsController::OnShoot() {
    Animator& animator = _owner->GetAnimator();
    // How strongly this shows depends on the layer's weight, which OnFrame sets from the weapon's
    // RecoilPower.
    animator.CrossFade(Context.Weapon->GetRecoilTypeHash(), 0.05f, _body->AnimatorLayersConfig->RecoilIndex);
    if (Context.IsThrowType()) animator.SetTrigger("Shoot");
    ShootEvent.Invoke();
}

// ---- Reloading: driven by the events of the animation clip
bool HumanoidWeaponsController::CanReload() const {
    return !IsReloading && Context.Exists() && Context.CanReload() && !Context.IsActionRunning();
}

void HumanoidWeaponsController::Reload() {
    if (!CanReload()) return;
    // Set before the animation starts, because OnAnimatorEvent ignores reload events without it.
    IsReloading = true;
    _weaponAnimator->Reload(Context.Weapon->GetReloadAnimationHash());
    PrepareHandsForReload();
}

void HumanoidWeaponsController::PrepareHandsForReload() {
    WantsLeftIK = false;
    // On a stand the weapon isn't attached to a hand, so the right hand keeps its IK.
    if (!Context.IsStandWeapon()) WantsRightIK = false;
}

void HumanoidWeaponsController::OnAnimatorEvent(std::string key) {
    if (!_body->WeaponEventsConfig) return LogError(*this, "WeaponEvents is null");
    const HumanoidWeaponEventsSO& names = *_body->WeaponEventsConfig;
    // Handled before the reload test, because throwing doesn't depend on a reload.
    if (key == names.Throw_Event && Context.Throw) Context.Throw->ReleaseThrow();
    if (!IsReloading) return;  // the animation of a cancelled reload is still fading out
    Ref<IWeaponReloadable> weapon = Context.Reloadable;
    Ref<WeaponMagazine> magazine = Context.Components ? Context.Components->Magazine : nullptr;
    if (key == names.ReloadStart_Event) {
        PrepareHandsForReload();
        if (weapon) weapon->StartReloadEvent.Invoke();
        StartReloadEvent.Invoke();
        _owner->GetAnimator().SetBool("ExitReloadLock", true);
    }
    if (key == names.ReloadDump_Event && weapon) {
        if (magazine) PullMagazine(*magazine);
        weapon->DumpReloadEvent.Invoke();
    }
    if (key == names.ReloadTake_Event && magazine) magazine->TakeNew();
    if (key == names.ReloadPut_Event && weapon) {
        if (magazine) magazine->Detach();
        weapon->PutReloadEvent.Invoke();
    }
    if (key == names.ShutterReload_Event && weapon) weapon->ShutterReloadEvent.Invoke();
    if (key == names.ReloadEnd_Event) EndReload();
}

void HumanoidWeaponsController::PullMagazine(WeaponMagazine& magazine) {
    if (Ref<SceneObject> taken = magazine.OnPullOut())
        _body->IKController->PlaceInToLeftHand(taken, magazine.GetGrabPoint());
}

// Shared by reloads that finish and reloads that are cancelled.
void HumanoidWeaponsController::LeaveReload() {
    IsReloading = false;
    if (Context.Components && Context.Components->Magazine) Context.Components->Magazine->Detach();
    // During a weapon change IK has to stay off; EndWeaponTransition restores it later.
    if (!_weaponTransitionActive) RestoreWantsIK();
    _owner->GetAnimator().SetBool("ExitReloadLock", false);
}

void HumanoidWeaponsController::EndReload() {
    // The first call clears IsReloading, so a second one, from the clip or from the state's exit,
    // can't fill the magazine twice.
    if (!IsReloading || !Context.Exists()) return;
    LeaveReload();
    // Filled before the events, so that listeners see the new number of bullets.
    FillAmmo();
    if (Context.Reloadable) Context.Reloadable->EndReloadEvent.Invoke();
    EndReloadEvent.Invoke();
}

void HumanoidWeaponsController::CancelReload() {
    if (!IsReloading) return;
    LogInfo("CancelReload");
    LeaveReload();
    CancelReloadEvent.Invoke();
}

// The animator has left the reload animation before its last event came. Leaving an older reload because the
// next one has begun is fine.
void HumanoidWeaponsController::OnReloadStateLeft(std::string) {
    if (!IsReloading || !Context.Exists()) return;
    const Animator& animator = _owner->GetAnimator();
    int layer = _body->AnimatorLayersConfig->WeaponLayerIndex;
    AnimatorName reload = Context.Weapon->GetReloadAnimationHash();
    // The reload animation is still playing or about to play, so its own events will finish the
    // job.
    if (animator.Current(layer).Is(reload.Hash) || animator.Next(layer).Is(reload.Hash)) return;
    LogError(*this, "FAIL SAFE");
    // The reload is completed and not cancelled, so he still gets his ammunition.
    EndReload();
}

void HumanoidWeaponsController::FillAmmo() {
    if (!Context.Reloadable) return;
    int need = Context.Reloadable->BulletMax - Context.Reloadable->Bullets;
    if (need <= 0) return;
    // With 12 of 30 bullets the need is 18. If the reserve gives 10 and the weapon accepts 7, the
    // remaining 3 go back to the reserve. Without a reserve the whole need is given.
    int given = Context.AmmoEntry ? Context.AmmoEntry->Take(need) : need;
    int left = given - Context.Reloadable->FillAmmo(given);
    if (left > 0 && Context.AmmoEntry) Context.AmmoEntry->Add(left);
}
