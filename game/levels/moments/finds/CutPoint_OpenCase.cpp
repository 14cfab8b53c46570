/*
 * Plays the scene at the case and later hands out its contents. PlayIE puts the weapon away, makes
 * the offer and, once it is accepted, registers the reward and starts the motions of player and
 * case together. Animation keys come in through OnUserAnimationEvent, which moves knife, camera
 * and sounds along, while PlayIE waits for the closing key. What is really given is decided in
 * TryGetRewards.
 */
#include "game/levels/moments/finds/CutPoint_OpenCase.h"

#include "engine/storage/Preferences.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/core/Services.h"
#include "game/levels/manager/LevelManager.h"

using Rewards = std::vector<GameRewards::RewardData>;

DESCRIBE(CutPoint_OpenCase) {
    FIELDS(Placement, RewardItems, KnifeObject, CaseObject, CameraStartPosition, OpenCameraFlyTime,
           OpenCameraPosition, OfferDelay, AfterOpenStayTime, TakeOfferEvent, OpenCaseEvent, EndEvent,
           OfferDialog, CaseInfoPoint, OpenWaitAnimation, OpenAnimation, OpenAnimationItem, AudioSource,
           CaseLock1Audio, CaseLock2Audio, CaseOpenAudio);
    NEEDS(CaseObject, CameraStartPosition, OpenCameraPosition, OfferDialog, CaseInfoPoint);
}

static constexpr const char* _firstRewardKey = "cutpoint_opencase_first";

bool CutPoint_OpenCase::IsFirstRewardExists() {
    // The flag is stored inverted: 0 means the first reward is still to be had, 1 that it is gone.
    return Preferences::GetInt(_firstRewardKey) == 0;
}
void CutPoint_OpenCase::SetIsFirstRewardExists(bool exists) {
    Preferences::SetInt(_firstRewardKey, exists ? 0 : 1);
}

void CutPoint_OpenCase::OnStarted() {
    if (KnifeObject) KnifeObject->SetActive(false);
}

Routine CutPoint_OpenCase::PlayIE() {
    if (auto level = The<LevelManager>) level->StopLevelTimer();
    SetCamera(CameraStartPosition, 1);
    HideControlls();
    co_await PutWeaponAwayOn(&Obj());
    _actor->PrepareToCutscene();
    PlayMotion(OpenWaitAnimation, 0.2f);
    // The 0.2 covers the fade into the waiting motion: with OfferDelay 1 the offer comes after 1.2
    // seconds.
    co_await Seconds{OfferDelay + 0.2f};
    IPlayerScreen::Offer offer{OfferDialog, IsFirstRewardExists() ? "" : Placement, CaseInfoPoint};
    co_await Ask(offer);
    if (_answer == Answers::Success) {
        // Registers the reward and clears the first-reward flag before the animation, so a scene
        // broken off midway has already done both.
        TakeOffer();
        PlayMotion(OpenAnimation, 0.4f);
        CrossFade(CaseObject, OpenAnimationItem, 0.4f);
        co_await WaitEvent(OpenEndKey());
        co_await Seconds{AfterOpenStayTime};
    }
    _isEnd = true;
    EndEvent.Invoke();
    ConditionEvent.Raise(this);
}
void CutPoint_OpenCase::TakeOffer() {
    TakeOfferEvent.Invoke();
    RegisterReward();
    SetIsFirstRewardExists(false);
}

void CutPoint_OpenCase::PlaySound(const Ref<AudioClip>& clip) {
    if (AudioSource && clip) AudioSource->PlayOneShot(clip);
}
void CutPoint_OpenCase::OnUserAnimationEvent(std::string key) {
    if (key == "TakeKnife" && KnifeObject) {
        KnifeObject->SetActive(true);
        KnifeObject->SetParent(_actor->Body->HandRight.Get());
        // Position and rotation count from the parent, so they are zeroed after the knife hangs on
        // the hand.
        KnifeObject->SetLocalPosition({});
        KnifeObject->SetLocalRotation({});
    }
    if (key == "open_start") {
        SetCamera(OpenCameraPosition, OpenCameraFlyTime);
        PlaySound(CaseOpenAudio);
        OpenCaseEvent.Invoke();
    }
    if (key == "lock_1") PlaySound(CaseLock1Audio);
    if (key == "lock_2") PlaySound(CaseLock2Audio);
}

std::optional<Rewards> CutPoint_OpenCase::TryGetRewards(bool isWon) {
    // A lost level gives no value at all; a won one gives a list, which is empty if the player
    // owns everything in it.
    if (!isWon) return {};
    Rewards rewards = GameRewards::GetRewards(RewardItems);
    std::erase_if(rewards, &CutPoint_OpenCase::IsRewardItemPurchased);
    return rewards;
}
