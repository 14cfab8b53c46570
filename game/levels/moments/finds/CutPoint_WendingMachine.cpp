/*
 * Gives a capsule in return for an accepted offer. PlayIE waits for two animation keys,
 * WendingStart and Open, and turns the drum between them; OnUserAnimationEvent handles the same
 * keys by invoking the scene's hooks. The turning itself happens in OnFixedStep, which follows the
 * flag that TurnDrum sets. The rewards come separately, through TryGetRewards.
 */
#include "game/levels/moments/finds/CutPoint_WendingMachine.h"

#include "game/characters/body/HumanoidBody.h"
#include "game/characters/ik/HumanoidIK.h"

using Rewards = std::vector<GameRewards::RewardData>;

DESCRIBE(CutPoint_WendingMachine) {
    FIELDS(PlacementKey, WendingAnimator, ActionPointer, CapsuleWendingPivot, CapsuleItem, TakePopup,
           RewardItems, WendingWorkTime, WendingStopTime, CapsulesArrayContent, LototronForceX,
           LototronForceY, LototronForceZ, Cam1Point, StartEvent, CointEvent, RotateEvent, WendingStartEvent,
           TakeEvent, OpenCapsuleEvent, EndEvent, _actionName, _takeName);
    NEEDS(ActionPointer, CapsuleWendingPivot, CapsuleItem, TakePopup, Cam1Point);
    METHODS(TestLototron);
}

void CutPoint_WendingMachine::OnStarted() {
    if (!CapsuleItem) return;
    // The capsule is put exactly at the pivot, since the zeros count from the new parent.
    CapsuleItem->SetParent(CapsuleWendingPivot.Get());
    CapsuleItem->SetLocalPosition({});
    CapsuleItem->SetLocalRotation({});
}
void CutPoint_WendingMachine::OnActorEnter() {
    // _isEnd is set after a refusal or a break-off too, so the machine doesn't make its offer
    // again.
    if (!_isEnd) Begin(PlayIE());
}

Routine CutPoint_WendingMachine::PlayIE() {
    HideControlls();
    co_await PutWeaponAwayOn(&Obj());
    _actor->PrepareToCutscene();
    SetCamera(Cam1Point, 1);
    co_await Seconds{1};
    IPlayerScreen::Offer offer{TakePopup, PlacementKey, ActionPointer};
    co_await Ask(offer);
    if (_answer == Answers::Success) {
        // Comes before the animations, so the reward is registered even if the scene is broken off
        // midway.
        RegisterReward();
        StartEvent.Invoke();
        PlayMotion(_actionName, 0.2f);
        CrossFade(WendingAnimator, _actionName, 0.2f);
        co_await WaitEvent("WendingStart");
        co_await TurnDrum();
        PlayMotion(_takeName, 0.4f);
        if (WendingAnimator) WendingAnimator->Play(_takeName);
        co_await WaitEvent("Open");
    }
    _isEnd = true;
    EndEvent.Invoke();
}
void CutPoint_WendingMachine::OnUserAnimationEvent(std::string key) {
    if (key == "Coin") CointEvent.Invoke();
    if (key == "Rotate") RotateEvent.Invoke();
    if (key == "WendingStart") WendingStartEvent.Invoke();
    if (key == "Take") {
        _actor->Body->IKController->PlaceInToLeftHand(CapsuleItem, CapsuleItem->Child("HandViewL"));
        TakeEvent.Invoke();
    }
    if (key == "Open") OpenCapsuleEvent.Invoke();
}

Routine CutPoint_WendingMachine::TurnDrum() {
    _wendingIsStart = true;
    co_await Seconds{WendingWorkTime};
    _wendingIsStart = false;
    // The drum is still now, but the caller waits on: by default 5 + 1 = 6 seconds pass before the
    // taking motion.
    co_await Seconds{WendingStopTime};
}
void CutPoint_WendingMachine::OnFixedStep() {
    if (!_wendingIsStart || !CapsulesArrayContent) return;
    // The defaults give -1, 2 and 3 degrees per second; a step of 0.02 seconds turns by -0.02,
    // 0.04 and 0.06 degrees.
    Vec3 turn = Vec3{LototronForceX.x, LototronForceY.x, LototronForceZ.x} * Time::FixedDelta;
    CapsulesArrayContent->SetLocalRotation(CapsulesArrayContent->LocalRotation() * Euler(turn));
}

std::optional<Rewards> CutPoint_WendingMachine::TryGetRewards(bool isWon) {
    if (!isWon) return {};
    // Unlike the case, this doesn't filter out rewards that the player already owns.
    return GameRewards::GetRewards(RewardItems);
}
