// A weapon case, which the player cuts open with his knife. The first case that the player opens is free.
#pragma once
#include "engine/audio/AudioSource.h"
#include "game/core/SoldierMotions.h"
#include "game/levels/moments/finds/OfferCutPoint.h"

// Base for finds that an animation opens. PlayIE is private and runs the whole scene; a subclass
// adapts it through OpenEndKey and its own OnUserAnimationEvent, as the bag does.
class CutPoint_OpenCase : public OfferCutPoint {
    COMPONENT(CutPoint_OpenCase, OfferCutPoint)
public:
    std::string Placement = "OpenCase";
    std::vector<GameRewards::RewardItem> RewardItems;
    // May be unset. Hidden from the start until the TakeKnife key puts it in the right hand.
    Ref<SceneObject> KnifeObject;
    Ref<Animator> CaseObject;
    Ref<SceneObject> CameraStartPosition, OpenCameraPosition;
    float OpenCameraFlyTime = 1, OfferDelay = 1, AfterOpenStayTime = 1;  // seconds
    Hook<> TakeOfferEvent, OpenCaseEvent, EndEvent;
    Ref<Prefab> OfferDialog;
    Ref<SceneObject> CaseInfoPoint;  // the dialog points at it
    SoldierMotion OpenWaitAnimation = "OpenCaseWait", OpenAnimation = "OpenCase";
    StateName OpenAnimationItem = "Open";  // of the case
    Ref<::AudioSource> AudioSource;
    Ref<AudioClip> CaseLock1Audio, CaseLock2Audio, CaseOpenAudio;

    // One stored flag serves all cases, bags included, so accepting the offer at any of them uses
    // up the first reward.
    static bool IsFirstRewardExists();
    static void SetIsFirstRewardExists(bool exists);
    static bool IsRewardItemPurchased(const GameRewards::RewardData& reward) { return reward.IsOwned(); }

    std::optional<std::vector<GameRewards::RewardData>> TryGetRewards(bool isWon) override;
    void OnStarted() override;

protected:
    void OnActorEnter() override { Begin(PlayIE()); }
    void OnUserAnimationEvent(std::string key) override;
    // The key that PlayIE waits for before AfterOpenStayTime begins; the animation has to send it.
    virtual std::string OpenEndKey() const { return "end"; }
    void PlaySound(const Ref<AudioClip>& clip);

private:
    Routine PlayIE();
    void TakeOffer();
};
