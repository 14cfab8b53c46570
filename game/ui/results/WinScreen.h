// The screen after a won level: what the player earned, and where to go next.
#pragma once
#include "engine/audio/AudioClip.h"
#include "game/economy/rewards/RewardItem.h"
#include "game/services/ads/RewardedVideoButton.h"
#include "game/services/ads/RewardedVideoController.h"
#include "game/ui/results/LevelEndScreen.h"

class WinScreen : public LevelEndScreen {
    COMPONENT(WinScreen, LevelEndScreen)
public:
    std::string Placement = "win_screen";
    Ref<AudioClip> ShowAudio;
    Ref<RewardedVideoController> RewardedVideo;  // none: no video is offered
    Ref<RewardedVideoButton> RewardVideoButton;
    Ref<Button> RewardFreeButton, ClaimButton;
    int _rewardVideoMultiplier = 2;
    float VIP_MoneyMultiplier = 1.3f, VIP_GoldMultiplier = 1.3f, VIP_ExpMultiplier = 1.3f;
    Hook<> ClaimEvent, ClaimRewardedEvent;

    void KeepWin();  // at the end of the level, in case the player closes the game before this page
    void Claim();
    void StartClaimRewarded();
    void ClaimRewarded();
    void ClaimRewardedFree();  // once per installation
    static bool IsFreeRewardExists();

protected:
    void Begin() override;

private:
    Routine Show();
    void BindButtons();
    std::vector<GameRewards::RewardData> AllRewards() const;  // from the fight and for the level
    void ApplyVip(GameRewards::RewardData&) const;
    std::vector<GameRewards::RewardData> Multiplied(int multiplier) const;
    void KeepRewarded();  // in case the player closes the game during the video
    void ApplyRewards(int multiplier);
    void CompleteLevel();

    bool _isClaimed = false;
};
