// A machine that sells capsules.
#pragma once
#include "game/core/SoldierMotions.h"
#include "game/levels/moments/finds/OfferCutPoint.h"

// Its scene ends for good after one offer, whatever the answer. On success the drum turns for a
// set time, and then the player takes the capsule.
class CutPoint_WendingMachine : public OfferCutPoint {
    COMPONENT(CutPoint_WendingMachine, OfferCutPoint)
public:
    std::string PlacementKey = "OpenCapsule";
    Ref<Animator> WendingAnimator;
    Ref<SceneObject> ActionPointer;
    Ref<SceneObject> CapsuleWendingPivot, CapsuleItem;  // where the capsule lies, and the capsule
    Ref<Prefab> TakePopup;
    std::vector<GameRewards::RewardItem> RewardItems;
    // How long the drum turns, and how long it then rests before the player reaches for the
    // capsule.
    float WendingWorkTime = 5, WendingStopTime = 1;                          // seconds
    Ref<SceneObject> CapsulesArrayContent;                                   // the drum
    // The three x values together make one turn about X, Y and Z, scaled by the fixed time step.
    Vec2 LototronForceX{-1, 1}, LototronForceY{2, 2}, LototronForceZ{3, 3};  // x: degrees per second
    Ref<SceneObject> Cam1Point;
    Hook<> StartEvent, CointEvent, RotateEvent, WendingStartEvent, TakeEvent, OpenCapsuleEvent, EndEvent;
    SoldierMotion _actionName = "WendingAction", _takeName = "WendingTake";

    // Turns the drum alone, with no player, offer or reward.
    void TestLototron() { StartRoutine(TurnDrum()); }

    std::optional<std::vector<GameRewards::RewardData>> TryGetRewards(bool isWon) override;
    void OnStarted() override;
    void OnFixedStep() override;

protected:
    void OnActorEnter() override;
    void OnUserAnimationEvent(std::string key) override;

private:
    Routine PlayIE();
    Routine TurnDrum();

    // Set by TurnDrum and read by OnFixedStep, it links the timed routine to the fixed steps.
    bool _wendingIsStart = false;
};
