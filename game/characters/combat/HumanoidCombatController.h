// What a character does in a fight, decided anew in each frame: whether he looks out of his cover, how far he
// aims, where his hands are, and whether he shoots.
#pragma once
#include "game/characters/combat/LookOutController.h"
#include "game/characters/equip/HumanoidWeaponsController.h"
#include "game/characters/ik/AimPoses.h"
#include "game/core/StateMachine.h"

class AttackTarget;
class CombatControllerState;
class HumanoidCoverController;
class HumanoidIK;

class HumanoidCombatController : public Component {
    COMPONENT(HumanoidCombatController, Component)
public:
    enum class AimTargetSources { Auto, Manual };
    using ThrowPointSides = HumanoidWeaponsController::ThrowPointSides;

    Ref<HumanoidCoverController> Cover;
    Ref<LookOutController> LookOut;
    bool SwapAfterThrow = false;  // he goes back to his previous weapon
    AimPoseOffsets AimPoses;
    Ref<CombatControllerState> IdleState, MainState, ReloadState, TeaseState;
    Hook<bool> ActionChangedEvent;  // true when he starts to reload or taunt, false when he has stopped
    Hook<Ref<AttackTarget>> AimTargetChanged;

    Ref<Humanoid> Owner;
    bool IsCombatReady = false, CanShoot = false;
    bool IsWeaponIKContext = true;
    bool IsControllEnabled = true;
    bool IsWeaponIKAllowed = true;
    bool IsLookOutForced = false;
    bool LookAtRequested = false;  // set by the current state
    float AimValueRequested = 0;   // set by the current state
    Ref<SceneObject> IKAimReferenceOverride;
    bool AllowCombatWhileMoving = false;
    bool FiresBlindly = false;  // he fires even while a scene controls him, wherever his weapon points
    Ref<AttackTarget> AimTarget;
    AimTargetSources AimTargetSource = AimTargetSources::Auto;

    void Init(Ref<Humanoid> owner);
    HumanoidIK& IK() const;
    HumanoidWeaponsController& WeaponsController() const;
    bool IsActionPlaying() const;
    bool IsReloadAction() const;

    void EnableControll();
    void DisableControll();
    void SetWeaponIKAllowed(bool allowed);
    void SetLookOutForced(bool forced) { IsLookOutForced = forced; }
    void SetLookAtRequested(bool requested) { LookAtRequested = requested; }
    void SetAimValueRequested(float value) { AimValueRequested = value; }
    void SetIKAimReferenceOverride(Ref<SceneObject> reference) { IKAimReferenceOverride = reference; }
    void ResetIKAimReferenceOverride() { IKAimReferenceOverride = nullptr; }
    void EnterWeaponIKContext() { IsWeaponIKContext = true; }
    void ExitWeaponIKContext() { IsWeaponIKContext = false; }
    void SpineAimFull();
    void SpineAimDown();
    void SetAimTarget(Ref<AttackTarget> target, AimTargetSources source);
    void SetAllowCombatWhileMoving(bool value) { AllowCombatWhileMoving = value; }
    void CallReload();
    void CallTease();
    AimPoseTypes ResolveAimPoseType() const;
    ThrowPointSides GetThrowSide() const;

    void OnFrame() override;

private:
    bool IsInEmptyCover() const;
    bool MovementAllowsCombat() const;
    void UpdateLookOut();
    bool WantsToLookOut() const;
    void StepOutFor(const HumanoidIK&);
    void UpdateIK();
    Ref<SceneObject> FindAimReference();
    AimPoseOffsetData ResolveAimPose() const;
    bool WantsLeftHand() const;
    bool ResolveCanShoot();
    void KeepUnfired();
    void TellActionChange();
    void OnThrowed();

    StateMachine _actionsSM;
    IState* _lastState = nullptr;
    float _aimAcross = 0;
};
