// A charm for a weapon hangs here. A player who takes it owns it at once.
#pragma once
#include "game/characters/hands/Fingers.h"
#include "game/levels/moments/finds/OfferCutPoint.h"

class LookAtController;

class CutPoint_CharmTake : public OfferCutPoint {
    COMPONENT(CutPoint_CharmTake, OfferCutPoint)
public:
    Ref<FingerPose> HandPose;
    Ref<SceneObject> CharmObject;
    GameRewards::RewardData RewardCharm;  // must be an item owned only once: the win screen lists it again
    Ref<Prefab> OfferAsset;
    std::string RewardPlacementKey = "TakeCharm";
    Ref<SceneObject> LookCameraTarget;
    Ref<LookAtController> CameraTarget;
    Hook<> EnableTakeEvent, DisableTakeEvent, RaiseEvent, TakeEvent, CancelEvent, EndEvent;

    bool CanGetReward() const;
    void CheckIsCharmExist();

    std::optional<std::vector<GameRewards::RewardData>> TryGetRewards(bool isWon) override;
    void OnStarted() override;

protected:
    void OnActorEnter() override { Begin(PlayIE()); }
    void OnUserAnimationEvent(std::string key) override;

private:
    Routine PlayIE();
    Routine Offer();
    void TakeOffer();
    void LeaveOffer();  // puts the charm back where it hung

    Pose _hangs;
    bool _charmIsExist = false;
};
