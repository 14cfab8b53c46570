/*
 * Runs the whole stay behind the scope as a state machine: Idle, Entering, Active, Exiting and
 * back to Idle. Enter starts LieDown, which saves the soldier's settings, plays the animation and
 * moves his weapon onto the rig; only then do the shooting and aiming inputs take effect. Exit
 * starts GetUp, which undoes this in steps and waits for him to stand. BreakOff does the same
 * without waiting, when he dies or the component is disabled. _player is set from Enter until
 * Finish, and Soldier may be called only in that time.
 */
#include "game/player/scope/ScopePointController.h"

#include "engine/core/threads/CallQueue.h"
#include "engine/physics/Physics.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/equip/HumanoidWeaponsController.h"
#include "game/characters/ik/HumanoidIK.h"
#include "game/core/Services.h"
#include "game/player/IPlayerScreen.h"
#include "game/player/camera/PlayerCameraController.h"
#include "game/player/camera/main/MainCameraSM.h"
#include "game/player/health/PlayerHealth.h"

DESCRIBE(ScopePointController) {
    FIELDS(ScopeRig, StartAngles, YawLimits, PitchLimits, EnterTransitionTime, ExitTransitionTime,
           WeaponMountStart, WeaponMountEnd, AnimLyingTrigger, AnimLyingState, AnimLyingEnterTime, EnterEvent,
           ExitEvent, ControlsActivatedEvent, ControlsDeactivatedEvent);
    NEEDS(ScopeRig);
    METHODS(Enter, Exit);
}

using Groups = MainCameraSM::CameraGroups;

static constexpr float kSight = 1000;         // metres
static constexpr double kLongestGetUp = 3.5;  // seconds

static void ShowScreen(bool shown) {
    auto screen = The<IPlayerScreen>;
    if (!screen) return;
    if (shown) screen->ShowAll();
    else screen->HideAll();
}

// ---- Lying down
void ScopePointController::Enter(Ref<PlayerHumanoid> player) {
    if (!player) return LogError(*this, "Player is null");
    if (_state != ScopeState::Idle) return LogError(*this, "Cannot enter scope from state {0}", _state);
    _player = player;
    _state = ScopeState::Entering;
    StartRoutine(_enterCoroutine, LieDown());
    EnterEvent.Invoke();
    if (Soldier().WaitGoToAction()) Exit();  // he was sent on while he took the weapon
}

Routine ScopePointController::LieDown() {
    ShowScreen(false);
    Humanoid& soldier = Soldier();
    // Stores the old value and forbids swapping in one step; GiveBack restores it.
    // DamageInShelter, saved next, comes back in Finish.
    _canSwapWeaponBeforeScope = std::exchange(soldier.EquipController->CanSwapWeapon, false);
    if (_player->HealthController) _damageInShelterBefore = _player->HealthController->DamageInShelter;
    soldier.PrepareToCutscene();
    soldier.WaitGoToRelease = true;
    // A request to go elsewhere now makes him get up first; Finish removes this handler and lifts
    // WaitGoToRelease.
    soldier.GoToRequested.Add(this, &ScopePointController::Exit);
    _weapon = soldier.WeaponController->Context.Weapon;
    _weaponScope = soldier.WeaponController->Context.Scope;
    // Registered under the rig and not under this object, so ReleaseWeapon has to remove it by the
    // rig too.
    _weapon->ShootEvent.Add(ScopeRig.Get(), &ScopeWeaponRig::Recoil);
    soldier.GetAnimator().SetTrigger(AnimLyingTrigger);
    soldier.GetAnimator().SetBool(AnimLyingState, true);
    soldier.Body->IKController->DisableFootIK();
    co_await Seconds{AnimLyingEnterTime};

    _aimAngles = StartAngles;
    ScopeRig->Enter(StartAngles);
    _player->PlayerCamera->SetLookAt(ScopeRig->ScopeCamera, EnterTransitionTime);
    The<MainCameraSM>->SetCamera(ScopeRig->ScopeCamera, Groups::Cinematic, EnterTransitionTime);
    // The camera's transition and the weapon's move share EnterTransitionTime, so both run side by
    // side. The state turns Active only after the weapon is on the mount.
    co_await MountWeapon();
    _player->PlayerCamera->SetLookAt(nullptr, 0);
    _state = ScopeState::Active;
    // He lies there in full view, but can be hit only from now on, when he can defend himself.
    if (_player->HealthController) _player->HealthController->DamageInShelter = true;
    ControlsActivatedEvent.Invoke();
}

// Moves the weapon from his hands to the rig, so that the scope's point ends up at the mount.
Routine ScopePointController::MountWeapon() {
    float elapsed = 0;
    // Leaves the weapon in his hands for the first share of the transition: with the defaults,
    // 0.55 of 1 second. The time spent here carries over into the second loop.
    while (elapsed < EnterTransitionTime) {
        elapsed += Time::Delta;
        if (elapsed >= WeaponMountStart * EnterTransitionTime) break;
        co_await NextFrame{};
    }
    _weaponScope->EnterScopeView();
    _weaponScope->ShowScopeMask();
    Ref<SceneObject> weapon = &_weapon->Obj();
    SceneObject& mount = *ScopeRig->WeaponMount;
    const SceneObject& point = *_weaponScope->GetScopePoint();
    // Detached before its pose is read, so that the hand no longer moves it and the start pose is
    // in world space.
    weapon->SetParentKeepingWorld(nullptr);
    const Pose start = weapon->Pose();
    // The inner product is the scope point's rotation as seen from the weapon. Undoing it makes
    // the point, not the weapon's own origin, face the way the mount does.
    const Quat turn = mount.Rotation() * Inverse(Inverse(start.Rotation) * point.Rotation());
    const Vec3 inWeapon = Rotate(Inverse(start.Rotation), point.Position() - start.Position);
    // Steps back from the mount by the point's offset: if the point sits 0.1 above the weapon's
    // origin and turn is no rotation, the weapon ends 0.1 below the mount.
    const Pose end{mount.Position() - Rotate(turn, inWeapon), turn};
    while (elapsed < EnterTransitionTime) {
        // With the defaults, at 0.775 s the part is 0.225 of a span of 0.45, half of the weapon's
        // own way.
        float part = elapsed / EnterTransitionTime - WeaponMountStart;
        float way = SmoothStep(Progress(part, WeaponMountEnd - WeaponMountStart));
        weapon->SetPose({Lerp(start.Position, end.Position, way), Slerp(start.Rotation, end.Rotation, way)});
        elapsed += Time::Delta;
        co_await NextFrame{};
    }
    // The loop stops short of the exact end, or does not run at all if the transition time is 0,
    // so the final pose is set outright.
    weapon->SetPose(end);
    // From here on the weapon follows the aim, recoil and sway that the rig gives its mount.
    weapon->SetParentKeepingWorld(ScopeRig->WeaponMount.Get());
    _weaponScope->EnterScopeMode();
}

// ---- Getting up
void ScopePointController::Exit() {
    // A call while he is idle or already getting up is ignored, so GetUp is not started twice.
    if (_state != ScopeState::Entering && _state != ScopeState::Active) return;
    _state = ScopeState::Exiting;
    StartRoutine(_exitCoroutine, GetUp());
}

// Shared by GetUp and BreakOff, and may run twice in one stay if he dies while getting up. The
// second time _weapon is already null, so the weapon's part is skipped. ControlsDeactivatedEvent
// is raised even if the controls were never activated.
void ScopePointController::ReleaseWeapon() {
    ControlsDeactivatedEvent.Invoke();
    // Otherwise LieDown could go on to mount the weapon and set Active in the middle of the exit.
    StopRoutine(_enterCoroutine);
    The<MainCameraSM>->ClearLayer(Groups::Cinematic, ExitTransitionTime);
    _player->PlayerCamera->SetLookAt(nullptr, 0);
    ScopeRig->Exit();
    if (!_weapon) return;
    _weapon->ShootEvent.RemoveAll(ScopeRig.Get());
    _weaponScope->HideScopeMask();
    _weaponScope->ExitScopeMode();
    _weaponScope->ExitScopeView();
    // Ends a shot that is still held, since InputShootEnd no longer acts once the state has left
    // Active.
    _weapon->ActionEnd(true);
    _weapon->ClearAimTarget();
    if (Soldier().IsAlive()) Soldier().EquipController->ForceSelectWeapon(_weapon);
    else Soldier().EquipController->DropSelected({}, {});  // it would hang in the air
    _weapon = nullptr;
}

Routine ScopePointController::GetUp() {
    ReleaseWeapon();
    Soldier().Cover()->LeaveCoverImmediately();
    Ref<Animator> animator = &Soldier().GetAnimator();
    // An unused trigger would stay set and could send him down again later.
    animator->ResetTrigger(AnimLyingTrigger);
    animator->SetBool(AnimLyingState, false);
    Soldier().Body->IKController->EnableFootIK();
    // Lets the animator act on the changed parameters before its state is read.
    co_await NextFrame{};
    // Without a limit, an animator that never reaches Idle would keep the player locked here;
    // after 3.5 seconds it is restored by force.
    const double end = Time::Now + kLongestGetUp;
    while (animator->InTransition() || !animator->Current().Is(AnimatorHash("Idle"))) {
        if (Time::Now > end) {
            LogError(*this, "he never stood up");
            Soldier().RestoreAnimator();
            break;
        }
        co_await NextFrame{};
    }
    GiveBack();
    Finish();
}

void ScopePointController::GiveBack() {
    Humanoid& soldier = Soldier();
    soldier.RestoreFromCutsceneWithWeapon();
    soldier.EquipController->CanSwapWeapon = _canSwapWeaponBeforeScope;
    ShowScreen(true);
}

// Clears _player and returns to Idle before ExitEvent, so a listener may call Enter at once.
// Nothing after that may use Soldier.
void ScopePointController::Finish() {
    Humanoid& soldier = Soldier();
    soldier.GoToRequested.RemoveAll(this);
    soldier.WaitGoToRelease = false;
    if (_player->HealthController) _player->HealthController->DamageInShelter = _damageInShelterBefore;
    _player = nullptr;
    _state = ScopeState::Idle;
    ExitEvent.Invoke();
}

// ---- Breaking off
void ScopePointController::OnFrame() {
    // The state is tested first because _player is null while Idle.
    if (_state != ScopeState::Idle && !Soldier().IsAlive()) BreakOff();
}
void ScopePointController::OnDisabled() {
    if (_state == ScopeState::Idle) return;
    // The work is put off, so the component may be gone when it runs, hence the test of self.
    // BreakOff checks the state again, since the stay may have ended by then.
    RunOnMainThread([self = Ref<ScopePointController>(this)] {  // unless the whole scene is closing
        if (self) self->BreakOff();
    });
}
void ScopePointController::BreakOff() {
    if (_state == ScopeState::Idle || !_player) return;
    // GetUp may be waiting for the animation; left running, it would go on after Finish has
    // cleared _player.
    StopRoutine(_exitCoroutine);
    ReleaseWeapon();
    Humanoid& soldier = Soldier();
    soldier.GetAnimator().SetBool(AnimLyingState, false);
    // A dead soldier keeps his animator as it is and skips GiveBack, so the screen is not shown
    // again from here.
    if (soldier.IsAlive()) {
        soldier.RestoreAnimator();
        GiveBack();
    }
    Finish();
}

// ---- Shooting
void ScopePointController::UpdateAimTarget() {
    // Aims along the scope's line of sight, so shots go where the player looks. If the ray hits
    // nothing, the target is a point 1000 metres ahead.
    const SceneObject& point = *_weaponScope->GetScopePoint();
    auto hit = Physics::Ray(point.Position(), point.Forward(), kSight, {.Layers = Weapon::DefaultShotMask()});
    _weapon->SetAimTarget(hit ? hit->Point : point.Position() + point.Forward() * kSight);
}
void ScopePointController::InputShootStart() {
    // Outside Active the weapon may be null or still in his hands.
    if (_state != ScopeState::Active) return;
    UpdateAimTarget();
    _weapon->ActionStart();
}
void ScopePointController::InputShootHold() {
    if (_state != ScopeState::Active) return;
    UpdateAimTarget();
    _weapon->ActionPress();
}
void ScopePointController::InputShootEnd() {
    if (_state == ScopeState::Active) _weapon->ActionEnd(false);
}
void ScopePointController::InputAim(Vec2 degrees) {
    if (_state != ScopeState::Active) return;
    // Yaw is added and pitch subtracted, because a pitch below 0 looks up. With the default
    // limits, yaw 34 plus 3 stops at 35, and an input of 5 upwards takes pitch 0 to -5.
    _aimAngles = {std::clamp(_aimAngles.x + degrees.x, YawLimits.x, YawLimits.y),
                  std::clamp(_aimAngles.y - degrees.y, PitchLimits.x, PitchLimits.y)};
    ScopeRig->SetAngles(_aimAngles);
}
