// Offers the player a reward for watching a video: shows on its button whether there is one, and plays it.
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

    Event<> WatchedEvent;  // it will pay; its page may stay open for a while

    static inline Event<> GlobalRewardedEvent;  // any video paid out
    static inline PerRun<bool> SkipVideo;       // rewards without videos, for trying things out
    static int GlobalRewardCounter();           // over all runs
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
