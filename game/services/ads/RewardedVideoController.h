// Offers the player a reward for watching a video: shows on its button whether there is one, and plays it.
#pragma once
#include "engine/ui/Control.h"
#include "sdk/ads/AdTypes.h"

class RewardedVideoButton : public Component {
    COMPONENT(RewardedVideoButton, Component)
public:
    Ref<Button> GetButton;
    Ref<SceneObject> NormalState, LoadingState;

    void SetNormal() { Show(true); }
    void SetLoading() { Show(false); }

private:
    void Show(bool ready);
};

class RewardedVideoController : public Component {
    COMPONENT(RewardedVideoController, Component)
public:
    using AdActionResultType = VelloranSDK::Module::Advertising::AdActionResultType;

    std::string Placement = "Default";
    Ref<RewardedVideoButton> RewardButton;
    bool DisableControlledOnDisable = false;
    Hook<> StartVideoEvent, EndVideoComplete, EndVideoFailed;

    static inline Event<> GlobalRewardedEvent;  // any video paid out
    static inline PerRun<bool> SkipVideo;       // rewards without videos, for trying things out
    static int GlobalRewardCounter();           // over all runs
    static int64_t LastShowTime();              // Unix seconds

    bool RewardedVideoAvailability = false;

    void SetControlledButton(Ref<RewardedVideoButton> button);
    void Show();
    void OnVideoResult(AdActionResultType);
    void OnRewardFailed();

    void OnEnabled() override { SetAvailability(false); }
    void OnFrame() override;
    void OnDisabled() override;

private:
    void SetAvailability(bool);
    void Reward();
    static void CountReward();

    bool _showInProgress = false;
};

// A reward for several videos.
class SummaryReward : public Component {
    COMPONENT(SummaryReward, Component)
public:
    std::string RewardKey = "Key";
    int RequiredViews = 2;
    bool AutoResetProgress = false;       // without it every further view pays again
    Hook<int, int> ProgressChangedEvent;  // views, of how many
    Hook<> RewardAppliedEvent, ProgressResetEvent;

    static int GetViewsCount(const std::string& key);
    static void SetViewsCount(const std::string& key, int value);
    static bool AddView(const std::string& rewardKey, int requiredViews);  // true when there are enough

    int ViewsCount() const { return GetViewsCount(RewardKey); }
    void Configure(std::string rewardKey, int requiredViews) {
        RewardKey = std::move(rewardKey);
        RequiredViews = requiredViews;
    }
    bool IsCompleted() const { return ViewsCount() >= RequiredViews; }
    void ResetProgress();
    bool AddView();
    virtual void OnReward() { AddView(); }
    virtual void ApplyReward() {}
};
