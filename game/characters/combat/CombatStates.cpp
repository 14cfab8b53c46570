#include "game/characters/combat/CombatStates.h"

#include "engine/math/Random.h"
#include "game/characters/Humanoid.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/ik/HumanoidIK.h"

DESCRIBE(CombatControllerState) {}
DESCRIBE(CombatIdleState) {}
DESCRIBE(CombatMainState) {}
DESCRIBE(CombatReloadState) {}
DESCRIBE(CombatTeaseState) {
    FIELDS(TeaseList, TeaseMaxCount, AfterTeaseDelay, StartEvent, TeaseEvent, EndEvent);
}

void CombatIdleState::OnStateEnter() {
    _combatController->SetLookAtRequested(false);
}

// ---- Aiming
void CombatMainState::OnStateEnter() {
    _combatController->EnterWeaponIKContext();
}
void CombatMainState::OnStateExit(bool) {
    _combatController->ExitWeaponIKContext();
}

void CombatMainState::OnStateUpdate(StateMachine&) {
    HumanoidCombatController& combat = *_combatController;
    const Ref<Weapon>& weapon = combat.WeaponsController().Context.Weapon;
    bool isOnStand = weapon && weapon->WeaponOnStand;
    bool isThrown = weapon && weapon->EquipType == Weapon::EquipTypes::Throwing;
    bool isInCover = combat.Cover && combat.Cover->InCover();
    bool hides = isInCover && combat.Cover->StandingType != Shelter::ShelterType::Empty;

    // He raises his aim as he comes out of cover.
    combat.SetAimValueRequested(hides ? combat.LookOut->LookOutValue : 1);
    if (isThrown) combat.SpineAimDown();
    else combat.SpineAimFull();
    bool isOut = isInCover ? combat.LookOut->IsTransition : combat.LookOut->ActionInput;
    bool swaps = combat.Owner->EquipController && combat.Owner->EquipController->SwapAction;
    combat.SetLookAtRequested(combat.LookOut->ActionInput && isOut && !isOnStand && !swaps);
}

// ---- Reloading
void CombatReloadState::OnStateEnter() {
    _combatController->EnterWeaponIKContext();
    StartRoutine(_cor, Reload());
}
Routine CombatReloadState::Reload() {
    _combatController->WeaponsController().Reload();
    while (_combatController->WeaponsController().IsReloading) co_await NextFrame{};
    co_await Seconds{0.5};
    IsFinished = true;
}
void CombatReloadState::OnStateUpdate(StateMachine&) {
    if (_combatController->LookOut)
        _combatController->SetAimValueRequested(_combatController->LookOut->LookOutValue);
}
void CombatReloadState::OnStateExit(bool) {
    StopRoutine(_cor);
    _combatController->WeaponsController().CancelReload();
    _combatController->ExitWeaponIKContext();
}

// ---- Taunting
void CombatTeaseState::OnStateEnter() {
    StartRoutine(_cor, Run());
}
Routine CombatTeaseState::Run() {
    co_await Tease();
    IsFinished = true;
}

Routine CombatTeaseState::Tease() {
    if (!TeaseList || TeaseList->Clips.empty() || _teaseCounter >= TeaseMaxCount) co_return;
    ++_teaseCounter;
    Ref<Humanoid> owner = _combatController->Owner;
    AnimatorClipData clip = Random::Pick(TeaseList->Clips);
    clip.Layer = owner->Body->AnimatorLayersConfig->UpperBodyIndex;
    float lowering = Divide(1, _combatController->IK().BlendOutSpeed);

    _teaseStarted = true;
    StartEvent.Invoke();
    owner->EquipController->InterruptWeaponState();
    _combatController->IK().DisableLeftHand(false);
    _combatController->SetLookAtRequested(false);
    co_await Seconds{lowering};

    _combatController->SetIKAimReferenceOverride(owner->Body->Head);
    _combatController->SetLookAtRequested(true);
    owner->GetAnimator().CrossFade(clip.Name, 0.4f, clip.Layer);
    TeaseEvent.Invoke();
    co_await Seconds{clip.Lenght(owner->GetAnimator())};

    _combatController->SetLookAtRequested(false);
    co_await Seconds{lowering};
    Cancel();
    co_await Seconds{AfterTeaseDelay};
    _teaseStarted = false;
    EndEvent.Invoke();
}

void CombatTeaseState::Cancel() {
    Humanoid& owner = *_combatController->Owner;
    _combatController->SetLookAtRequested(false);
    _combatController->ResetIKAimReferenceOverride();
    owner.GetAnimator().CrossFade("Idle", 0.25f, owner.Body->AnimatorLayersConfig->UpperBodyIndex);
    owner.EquipController->RestoreWeapon();
}

void CombatTeaseState::OnStateExit(bool) {
    if (std::exchange(_teaseStarted, false)) {
        Cancel();
        EndEvent.Invoke();
    }
    StopRoutine(_cor);
    _combatController->ResetIKAimReferenceOverride();
}
