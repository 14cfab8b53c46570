#include "game/services/ads/RewardedVideoController.h"

#include "engine/audio/Audio.h"
#include "engine/storage/Preferences.h"
#include "game/core/save/PlayerPrefsEx.h"
#include "game/core/time/TimeManager.h"
#include "game/services/ads/RewardedVideoButton.h"
#include "sdk/ads/VelloranAdvertising.h"

using VelloranSDK::Module::Advertising::AdType;
using VelloranSDK::Module::Advertising::VelloranAdvertising;
using Zemko::TimeManagement::TimeManager;

static constexpr const char* kCounterKey = "GlobalRewardCounter";
static constexpr const char* kLastShowKey = "GlobalRewardLastShowTime";

DESCRIBE(RewardedVideoController) {
    FIELDS(Placement, RewardButton, DisableControlledOnDisable, StartVideoEvent, EndVideoComplete,
           EndVideoFailed);
    METHODS(Show, OnRewardFailed);
}

// ---- The button
void RewardedVideoController::SetControlledButton(Ref<RewardedVideoButton> button) {
    RewardButton = button;
    SetAvailability(RewardedVideoAvailability);
}
void RewardedVideoController::SetAvailability(bool available) {
    RewardedVideoAvailability = available;
    if (!RewardButton) return;
    if (available) RewardButton->SetNormal();
    else RewardButton->SetLoading();
}
void RewardedVideoController::OnFrame() {
    bool available = VelloranAdvertising::IsAdAvailable(AdType::RewardedVideo, Placement);
    if (available != RewardedVideoAvailability) SetAvailability(available);
}
void RewardedVideoController::OnEnabled() {
    SetAvailability(false);
    VelloranAdvertising::OnRewardedVideoAdRewarded.Add(this, &RewardedVideoController::OnWatched);
}
void RewardedVideoController::OnDisabled() {
    VelloranAdvertising::OnRewardedVideoAdRewarded.Remove(this, &RewardedVideoController::OnWatched);
    if (DisableControlledOnDisable && RewardButton) RewardButton->Obj().SetActive(false);
}

// ---- The video
void RewardedVideoController::Show() {
    if (_showInProgress) return;
    if (!RewardedVideoAvailability) return EndVideoFailed.Invoke();  // the video has just become unavailable
    _showInProgress = true;
    StartVideoEvent.Invoke();
    if (*SkipVideo) return Reward();
    Ref<RewardedVideoController> self = this;
    VelloranAdvertising::ShowRewardVideo(Placement, [self](AdActionResultType result) {
        if (self) return self->OnVideoResult(result);
        if (result != AdActionResultType::Success) return;
        CountReward();  // the scene is gone, but the player has watched the video
        GlobalRewardedEvent.Raise();
    });
}

void RewardedVideoController::OnWatched() {
    if (_showInProgress) WatchedEvent.Raise();
}

// Even without a network, an ad that was loaded earlier may still come: a second answer follows.
void RewardedVideoController::OnVideoResult(AdActionResultType result) {
    if (result == AdActionResultType::NoInternet) return;
    if (!_showInProgress) return;  // the ad service tells the end of a video twice
    if (result == AdActionResultType::Success) Reward();
    else OnRewardFailed();
}
void RewardedVideoController::OnRewardFailed() {
    _showInProgress = false;
    EndVideoFailed.Invoke();
}

void RewardedVideoController::CountReward() {
    Preferences::SetInt(kCounterKey, GlobalRewardCounter() + 1);
    Preferences::Flush();
    PlayerPrefsEx::SetLong(kLastShowKey, TimeManager::TimeUtc());
}
void RewardedVideoController::Reward() {
    _showInProgress = false;
    CountReward();
    EndVideoComplete.Invoke();
    GlobalRewardedEvent.Raise();
    Audio::Reset();  // the video may have taken the audio device
}
int RewardedVideoController::GlobalRewardCounter() {
    return Preferences::GetInt(kCounterKey);
}
int64_t RewardedVideoController::LastShowTime() {
    return PlayerPrefsEx::GetLong(kLastShowKey);
}
