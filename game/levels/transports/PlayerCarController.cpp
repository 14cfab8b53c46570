#include "game/levels/transports/PlayerCarController.h"

#include "engine/core/threads/CallQueue.h"
#include "engine/navigation/Navigation.h"
#include "game/characters/animation/AnimatorEvents.h"
#include "game/characters/animation/HumanoidAnimation.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/core/Services.h"
#include "game/levels/manager/GiveBack.h"

DESCRIBE(PlayerCarController) {
    FIELDS(Car, Player, Path, EnterEvent, OpenDoorEvent, EndEvent);
    NEEDS(Car, Player);
    METHODS(Enter, Exit);
}

Humanoid& PlayerCarController::Rider() const {
    return *Player->Controlled;
}

// ---- He gets in
void PlayerCarController::Enter() {
    if (_isEntered || _exitAction) return;
    _playerControllsUI = The<IPlayerScreen>;
    if (_playerControllsUI) _playerControllsUI->HideControlls();
    Rider().EquipController->ForceHideWeapon(false);
    Rider().PrepareToCutscene();
    Rider().Motion->Disable();
    Rider().GetAnimator().CrossFade("Car_Sit", 0.1f);
    Rider().Obj().SetParent(Car->SitPositions[0].Get());
    Rider().Obj().SetLocalPosition({});
    Rider().Obj().SetLocalRotation({});
    ListenToMotion(true);
    _isEntered = true;
    Car->DoorClose();
    EnterEvent.Invoke();
}

void PlayerCarController::ListenToMotion(bool listens) {
    auto& event = Rider().Animation->EventsListener().Event;
    event.RemoveAll(this);
    if (listens) event.Add(this, &PlayerCarController::OnAnimationEvent);
}
void PlayerCarController::OnAnimationEvent(std::string key) {
    if (key == "OpenDoor") {
        Car->DoorOpen();
        OpenDoorEvent.Invoke();
    } else if (key == "OutEnd") {
        ListenToMotion(false);
        _exitTrigger = true;
    }
}

// ---- He gets out
void PlayerCarController::Exit() {
    if (_isEntered && !_exitAction) StartRoutine(GetOut());
}

Routine PlayerCarController::GetOut() {
    constexpr double kPatience = 2, kLongestSwap = 4;  // seconds
    _exitAction = true;
    Rider().Animation->LetMotionCarry(this, true);
    _exitTrigger = false;
    Rider().GetAnimator().CrossFade("Car_Out", 0.1f);
    double end = Time::Now + Rider().GetAnimator().Next().Length + kPatience;
    co_await Until{[this, end] { return _exitTrigger || Time::Now > end; }};
    if (!_exitTrigger) LogError(*this, "the motion never came to OutEnd");
    ListenToMotion(false);
    Rider().GetAnimator().CrossFade("Idle", 0.4f);
    Rider().RestoreFromCutscene();
    Ref<HumanoidEquipController> equip = Rider().EquipController;
    if (!equip->SelectWeapon(0)) equip->ForceSelectWeapon(0);  // it is empty: his controls change it
    co_await StepOntoGround();
    Rider().Animation->LetMotionCarry(this, false);
    Rider().Obj().SetParentKeepingWorld(nullptr);
    Rider().Motion->Enable();
    end = Time::Now + kLongestSwap;
    co_await Until{[this, end] { return !Rider().EquipController->SwapAction || Time::Now > end; }};
    _exitAction = _isEntered = false;
    if (_playerControllsUI) _playerControllsUI->ShowControlls();
    EndEvent.Invoke();
}

Routine PlayerCarController::StepOntoGround() {
    constexpr float kReach = 2, kBelow = 0.05f, kSpeed = 0.25f, kThere = 1e-5f;  // metres
    std::optional<Vec3> ground = Navigation::Nearest(Rider().Obj().Position(), kReach);
    if (!ground) co_return;
    Vec3 goal = *ground - Vec3{0, kBelow, 0};
    while (Length(Rider().Obj().Position() - goal) >= kThere) {
        Rider().Obj().SetPosition(MoveToward(Rider().Obj().Position(), goal, Time::Delta * kSpeed));
        co_await NextFrame{};
    }
}

// A player who is only half out of the car ends up beside it, free to move, unless the whole scene is gone.
void PlayerCarController::OnDisabled() {
    if (!std::exchange(_exitAction, false)) return;
    _isEntered = false;
    if (Player) {
        Rider().Animation->LetMotionCarry(this, false);
        ListenToMotion(false);
    }
    RunOnMainThread([player = Player, relay = The<GiveBack>] {
        if (!player) return;
        player->Controlled->Obj().SetParentKeepingWorld(nullptr);
        player->Controlled->Motion->Enable();
        if (relay) relay->InvokeEvent();
    });
}
