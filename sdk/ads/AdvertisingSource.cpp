/*
 * Holds the common part of every ad source: reporting events and deciding when to load. The
 * dispatcher remembers details from loading and watching, and uses them to complete later events.
 * For loading, LoadAd starts a routine that waits until the settings allow this kind of ad, then
 * calls StartLoadingAd. A waiting flag joins repeated requests into one.
 */
#include "sdk/ads/AdvertisingSource.h"

#include "sdk/ads/AdvertisingSettings.h"
#include "sdk/core/Velloran.h"
#include "sdk/core/running/CoroutineRunner.h"

namespace VelloranSDK::Module::Advertising {

using Core::Velloran;

// ---- Events
void AdvertisingSourceEventsDispatcher::Fill(IAdActionParams& params, AdActionResultType result) const {
    params.MediationName = ServiceName;
    params.AdType = AdType;
    params.ActionResultType = result;
    params.Placement = CachedPlacement;
}
void AdvertisingSourceEventsDispatcher::Invoke_OnAdRespond(IMediationAdActionParams& params) {
    // Kept for Invoke_OnAdTryShow, which puts them into its own params, so the attempt to show
    // names the ad that was loaded last.
    LastLoadedCreativeId = params.CreativeId;
    LastLoadedAdNetwork = params.AdNetworkName;
    OnAdRespond.Raise(params);
}
void AdvertisingSourceEventsDispatcher::Invoke_OnAdTryShow(IMediationAdActionParams& params) {
    params.CreativeId = LastLoadedCreativeId;
    params.AdNetworkName = LastLoadedAdNetwork;
    OnAdTryShow.Raise(params);
}
void AdvertisingSourceEventsDispatcher::Invoke_OnAdShow(IMediationAdActionParams& params) {
    IsFullyWatched = false;
    OnAdOpened.Raise(params);
}
void AdvertisingSourceEventsDispatcher::Invoke_OnAdHide(IMediationAdActionParams& params) {
    // Only a rewarded video can be skipped. Show, fully watched, hide gives Success; show, hide
    // gives Skip; an interstitial gives Success either way. The fully-watched event must therefore
    // come before the hide. Any result already in params is replaced.
    bool isSkipped = !IsFullyWatched && AdType == AdType::RewardedVideo;
    params.ActionResultType = isSkipped ? AdActionResultType::Skip : AdActionResultType::Success;
    OnAdClosed.Raise(params);
    // Cleared after the event, so listeners can still read the flag while they handle the close.
    IsFullyWatched = false;
}
void AdvertisingSourceEventsDispatcher::Invoke_OnAdNeeded(IMediationAdActionParams& params, bool available) {
    // When an ad is available, the result that the caller put into params stays as it is.
    if (!available) params.ActionResultType = AdActionResultType::NotAvailable;
    OnAdNeeded.Raise(params);
}

void BannerSourceEventDispatcher::Invoke_OnAdShow(IMediationAdActionParams& params) {
    // A repeated show is dropped, and so is one that comes before the source has set
    // IsBannerReadyToShow. Show, show, hide, hide reports one opening and one close.
    if (_isBannerShown || !IsBannerReadyToShow) return;
    AdvertisingSourceEventsDispatcher::Invoke_OnAdShow(params);
    _isBannerShown = true;
}
void BannerSourceEventDispatcher::Invoke_OnAdHide(IMediationAdActionParams& params) {
    if (!_isBannerShown) return;
    AdvertisingSourceEventsDispatcher::Invoke_OnAdHide(params);
    _isBannerShown = false;
}

// ---- Loading
void AdvertisingSourceBase::SetPriority(AdvertisingPriority priority) {
    if (priority == _priority) return;
    _priority = priority;
    // Raised after the new value is stored, because the provider reads Priority() again while it
    // sorts.
    PriorityChanged.Raise(priority);
}

void AdvertisingSourceBase::Initialize() {
    InitializeModule();
    LoadAd();
}

void AdvertisingSourceBase::LoadAd() {
    if (_isWaiting)
        return Velloran::Logger().LogInfo(std::string(ClassName()) + " LoadAd already was requested");
    Velloran::Logger().LogInfo(std::string(ClassName()) + " LoadAd requested");
    // Set before the routine starts and cleared in StartLoadingAd. Requests in between are already
    // covered by the waiting one.
    _isWaiting = true;
    _runner->Run(WaitForPermission());
}

Routine AdvertisingSourceBase::WaitForPermission() {
    // The condition is tested after the wait, so even an allowed load starts at the end of a frame
    // and not inside LoadAd.
    do co_await FrameEnd{};  // several requests within one frame load one ad
    while (!IsAdCanBeLoaded());
    StartLoadingAd();
}

bool AdvertisingSourceBase::IsAdCanBeLoaded() const {
    auto& settings = AdvertisingSettings::Instance();
    // With auto loading on, the active kinds are not looked at. With it off, a source waits until
    // its kind is among them.
    return settings.IsAdAutoLoadingEnabled || Has(settings.ActiveLoadingAdModules, AdType());
}

void AdvertisingSourceBase::StartLoadingAd() {
    Velloran::Logger().LogInfo("{0} LoadAd {1} loading available => mediation request", ClassName(),
                               NameOf(AdType()));
    // An override must call this base method, or the flag stays set and every later LoadAd is
    // ignored.
    _isWaiting = false;
}

}  // namespace VelloranSDK::Module::Advertising
