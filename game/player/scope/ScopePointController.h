// The player lies down behind a scoped rifle and fights through its scope. His own combat rests meanwhile:
// the scope's controls turn the rig and pull the trigger.
#pragma once
#include "game/core/SoldierMotions.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/scope/ScopeWeaponRig.h"
#include "game/weapons/WeaponContext.h"

class ScopePointController : public Component {
    COMPONENT(ScopePointController, Component)
public:
    enum class ScopeState { Idle, Entering, Active, Exiting };

    Ref<ScopeWeaponRig> ScopeRig;
    Vec2 StartAngles;                                          // yaw and pitch, degrees
    Vec2 YawLimits{-35, 35}, PitchLimits{-20, 20};             // degrees
    float EnterTransitionTime = 1, ExitTransitionTime = 0.5f;  // seconds
    float WeaponMountStart = 0.55f;  // share of EnterTransitionTime after which the weapon leaves his hands
    float WeaponMountEnd = 1;        // share of EnterTransitionTime after which the weapon is on the rig
    SoldierParameter AnimLyingTrigger = "EnterLying", AnimLyingState = "IsLying";
    float AnimLyingEnterTime = 1.5f;  // seconds until he lies on the ground
    Hook<> EnterEvent, ExitEvent;     // he begins to lie down; he is free again
    Hook<> ControlsActivatedEvent, ControlsDeactivatedEvent;

    ScopeState State() const { return _state; }
    Ref<PlayerHumanoid> CurrentPlayer() const { return _player; }

    void Enter(Ref<PlayerHumanoid> player);  // with a scoped weapon in hand
    void Exit();

    // ---- From the scope's controls
    void InputShootStart();
    void InputShootHold();
    void InputShootEnd();
    void InputAim(Vec2 degrees);

    void OnFrame() override;
    void OnDisabled() override;

private:
    Humanoid& Soldier() const { return *_player->Controlled; }
    Routine LieDown();
    Routine MountWeapon();
    Routine GetUp();
    void ReleaseWeapon();
    void GiveBack();
    void Finish();
    void BreakOff();
    void UpdateAimTarget();

    ScopeState _state = ScopeState::Idle;
    Vec2 _aimAngles;
    Ref<PlayerHumanoid> _player;
    Ref<Weapon> _weapon;
    Ref<IWeaponScope> _weaponScope;
    bool _canSwapWeaponBeforeScope = true, _damageInShelterBefore = false;
    RoutineHandle _enterCoroutine, _exitCoroutine;
};
ENUM(ScopePointController::ScopeState, Idle, Entering, Active, Exiting)
