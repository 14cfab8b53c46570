// Offers the player a reward for watching a video: its button shows whether there is a video, and plays it.
#pragma once
#include "sdk/ads/AdTypes.h"

class RewardedVideoButton;

class RewardedVideoController : public Component {
    COMPONENT(RewardedVideoController, Component)
public:
    using AdActionResultType = VelloranSDK::Module::Advertising::AdActionResultType;

    std::string Placement = "Default";
    Ref<RewardedVideoButton> RewardButton;
    bool DisableControlledOnDisable = false;
    Hook<> StartVideoEvent, EndVideoComplete, EndVideoFailed;

    Event<> WatchedEvent;  // the reward is certain, but the video's page may stay open for a while

    static inline Event<> GlobalRewardedEvent;  // any video paid out
    static inline PerRun<bool> SkipVideo;       // gives rewards without videos, for testing
    static int GlobalRewardCounter();           // counted over all runs
    static int64_t LastShowTime();              // Unix seconds

    bool RewardedVideoAvailability = false;

    void SetControlledButton(Ref<RewardedVideoButton> button);
    void Show();
    void OnVideoResult(AdActionResultType);
    void OnRewardFailed();

    void OnEnabled() override;
    void OnFrame() override;
    void OnDisabled() override;

private:
    void SetAvailability(bool);
    void OnWatched();
    void Reward();
    static void CountReward();

    bool _showInProgress = false;
};
