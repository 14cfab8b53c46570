// What the player sees when a level is over: what he earned, and the way on.
#pragma once
#include "engine/audio/AudioSource.h"
#include "game/economy/rewards/RewardItem.h"
#include "game/services/ads/RewardedVideoController.h"
#include "game/ui/missions/DailyMissionRow.h"
#include "game/ui/results/RewardItemView.h"
#include "game/ui/screens/UIScreenView.h"

class LevelInfoSO;

// What both have. Each works once for its level, and only after the level has ended.
class LevelEndScreen : public Component {
    COMPONENT(LevelEndScreen, Component)
public:
    Ref<SceneObject> Locker;  // takes all input while something runs
    Ref<RewardsBlockView> RewardsBlock;
    Ref<Prefab> RewardViewTemplate;
    Ref<CanvasGroup> ControllsRoot;
    float ShowControllsDelay = 1;  // seconds of game time
    Ref<Prefab> DailyMissionViewTemplate;
    Ref<UiRect> DailyMissionsContent;
    int DailyMissionsPreviewCount = 2;

    void ShowDailyMissions();  // those that this level brought nearest to their end
    void ClearDailyMissionViews();

    void OnEnabled() override;

protected:
    virtual void Begin() {}
    void Prepare();
    Routine ShowRewards();
    Routine ShowControlls();

    std::vector<GameRewards::RewardData> _rewards;

private:
    void OnShowed();  // nobody sees the scene any more

    std::vector<Ref<DailyMissionItemPreView>> _dailyMissionViews;
    bool _begun = false;
};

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

    void Claim();
    void StartClaimRewarded();
    void ClaimRewarded();
    void ClaimRewardedFree();  // once in an installation
    static bool IsFreeRewardExists();

protected:
    void Begin() override;

private:
    Routine Show();
    void BindButtons();
    void AddLevelRewards(const LevelInfoSO&);
    void ApplyVip(GameRewards::RewardData&) const;
    void ApplyRewards(int multiplier);
    void CompleteLevel();

    bool _isClaimed = false;
};

class FailScreen : public LevelEndScreen {
    COMPONENT(FailScreen, LevelEndScreen)
public:
    FailScreen() { ShowControllsDelay = 0.5f; }

    Ref<Button> RestartButton, MenuButton;

    void PlayAgain();
    void ReturnToMenu();

protected:
    void Begin() override;

private:
    Routine Show();
};
