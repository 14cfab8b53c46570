/*
 * Lets the player lift a hanging charm, look at it and answer an offer for it. OnStarted finds out
 * whether there is still something to get; if not, the charm is hidden and PlayIE goes straight to
 * its end. Otherwise Offer plays the lifting, asks, and passes the answer to TakeOffer or
 * LeaveOffer. Animation events move the charm itself: "Up" puts it into the hand and "Take" hides
 * it.
 */
#include "game/levels/moments/finds/CutPoint_CharmTake.h"

#include "game/characters/body/HumanoidBody.h"
#include "game/characters/ik/HumanoidIK.h"
#include "game/core/components/movers/LookAt.h"
#include "game/economy/rewards/RewardDataApplyer.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/camera/PlayerCameraController.h"

using GameRewards::RewardData;
using Rewards = std::vector<RewardData>;

DESCRIBE(CutPoint_CharmTake) {
    FIELDS(HandPose, CharmObject, RewardCharm, OfferAsset, RewardPlacementKey, LookCameraTarget, CameraTarget,
           EnableTakeEvent, DisableTakeEvent, RaiseEvent, TakeEvent, CancelEvent, EndEvent);
    NEEDS(CharmObject, OfferAsset, LookCameraTarget, CameraTarget);
}

void CutPoint_CharmTake::OnStarted() {
    // Hangs the grab pose on the charm, so the two move together.
    if (HandPose) HandPose->Obj().SetParentKeepingWorld(CharmObject.Get());
    // Remembered before anything can move the charm; LeaveOffer puts it back here.
    _hangs = CharmObject->Pose();
    CheckIsCharmExist();
}
bool CutPoint_CharmTake::CanGetReward() const {
    bool isItem = RewardCharm.ItemType == RewardData::RewardTypes::Item;
    // A reward that isn't an item gives an empty key and so counts as nothing to get.
    std::string key = isItem ? RewardCharm.GetItemKey() : "";
    return !key.empty() && !IsPurchased(key);
}
void CutPoint_CharmTake::CheckIsCharmExist() {
    // True also when RewardCharm is not an item or has no key, not only when the charm was bought.
    _charmIsExist = !CanGetReward();
    GetShelter->Type = _charmIsExist ? Shelter::ShelterType::Empty : Shelter::ShelterType::Idle;
    if (_charmIsExist) DisableTakeEvent.Invoke();
    else EnableTakeEvent.Invoke();
    if (_charmIsExist) CharmObject->SetActive(false);
}

Routine CutPoint_CharmTake::PlayIE() {
    // EndEvent and _isEnd follow in either case, so an owned charm doesn't hold up the level.
    if (!_charmIsExist) co_await Offer();
    EndEvent.Invoke();
    _isEnd = true;
}
Routine CutPoint_CharmTake::Offer() {
    HideControlls();
    co_await PutWeaponAwayOn(&Obj());
    _actor->PrepareToCutscene();
    SetCamera(&CameraTarget->Obj(), 1);
    PlayMotion("CharmUp", 0.25f);
    co_await WaitEvent("Up");
    SetCamera(LookCameraTarget, 1);
    co_await Seconds{3};
    IPlayerScreen::Offer offer{OfferAsset, RewardPlacementKey, CharmObject};
    co_await Ask(offer);
    if (_answer == Answers::Success) TakeOffer();
    else LeaveOffer();
    if (auto player = _actor->Obj().GetComponent<PlayerHumanoid>()) player->PlayerCamera->SetCameraTarget(2);
    // After a refusal the charm hangs in its place again, so the motion that takes it is left out.
    if (_answer != Answers::Success) co_return;
    co_await Seconds{0.5};
    PlayMotion("CharmTake", 0.25f);
    co_await WaitEvent("End");
}
void CutPoint_CharmTake::TakeOffer() {
    GameRewards::RewardDataApplyer::ApplyReward(RewardCharm, "cutpoint_charm_take");
    RegisterReward();
    TakeEvent.Invoke();
}
void CutPoint_CharmTake::LeaveOffer() {
    CharmObject->SetParent(&Obj());
    // The pose is set after the parent, so the change of parent can't shift the charm from its old
    // place.
    CharmObject->SetPose(_hangs);
    CancelEvent.Invoke();
}

void CutPoint_CharmTake::OnUserAnimationEvent(std::string key) {
    if (key == "Up") {
        // Without a HandPose the charm is still put into the hand, only with no grab point given.
        _actor->Body->IKController->PlaceInToRightHand(CharmObject, HandPose ? &HandPose->Obj() : nullptr);
        _actor->Body->IKController->SetRightFingerPose(HandPose);
        RaiseEvent.Invoke();
    }
    if (key == "Take") CharmObject->SetActive(false);
}

std::optional<Rewards> CutPoint_CharmTake::TryGetRewards(bool isWon) {
    // A lost level gives no value at all, which is not the same as an empty list.
    if (!isWon) return {};
    return Rewards{RewardCharm};
}
