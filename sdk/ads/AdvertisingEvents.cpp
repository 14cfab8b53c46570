/*
 * Gives listeners one place to follow the ads of all mediation services. Each source added here
 * gets handlers that raise its events again on the hub with the same params object, so a
 * listener's changes are seen by those after it. Show, open and close pass through methods of
 * their own, which also raise the events around a full-screen ad. Mediators report their start-up
 * through the same hub.
 */
#include "sdk/ads/AdvertisingEvents.h"

#include "sdk/ads/AdvertisingManager.h"
#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::Advertising {

void AdvertisingManagerEvents::AddAdvertisingEventsSource(IAdvertisingSourceEvents& source) {
    // The inner lambda outlives this call, but its reference stays good: each target passed below
    // is an event of this hub, not a local.
    auto pass = [this](AdEvent& from, AdEvent& to) {
        from.Add(this, [&to](IMediationAdActionParams& params) { to.Raise(params); });
    };
    pass(source.OnImpressionDataReceived, ImpressionDataReceived);
    pass(source.OnAdRequested, AdRequested);
    pass(source.OnAdRespond, AdRespond);
    source.OnAdTryShow.Add(this, &AdvertisingManagerEvents::OnTryShow);
    source.OnAdOpened.Add(this, &AdvertisingManagerEvents::OnOpened);
    source.OnAdClosed.Add(this, &AdvertisingManagerEvents::OnClosed);
    pass(source.OnAdAutoClosed, AdAutoClosed);
    pass(source.OnAdClick, AdClicked);
    pass(source.OnAdFullyWatch, AdFullyWatched);
    pass(source.OnAdNeeded, AdNeeded);
    pass(source.OnAdDataRefreshed, AdDataRefreshed);
    pass(source.OnAdTryDestroy, OnAdTryDestroy);
    pass(source.OnAdDestroy, OnAdDestroy);
    pass(source.OnAdDestroyFailed, OnAdDestroyFailed);
}

void AdvertisingManagerEvents::AddInitializationEvent(Core::IInitializable& service) {
    service.OnServiceInitialized.Add(this, &AdvertisingManagerEvents::OnMediatorInitialized);
}
void AdvertisingManagerEvents::OnMediatorInitialized(Core::IInitializable* service,
                                                     Core::InitializationStatus status) {
    // The event carries the general service type, so the cast checks it. A null pointer or a
    // service that is no mediator ends in the log, and listeners hear nothing.
    if (auto* mediator = dynamic_cast<IAdvertisingMediator*>(service))
        MediationInitialized.Raise(mediator, status);
    else Core::Velloran::Logger().LogError("Incorrect value passed to AdvertisingManagerEvents");
}

bool AdvertisingManagerEvents::IsFullScreen(AdType type) const {
    // Without a manager no kind counts as full-screen, and the two full-screen events stay silent.
    return _manager && _manager->IsFullScreenType(type);
}
void AdvertisingManagerEvents::OnTryShow(IMediationAdActionParams& params) {
    // AdTryShow goes first: the blocker locks the other ads on it, so a banner is already told to
    // hide when BeforeFullScreenAdOpened is raised.
    AdTryShow.Raise(params);
    if (IsFullScreen(params.AdType)) BeforeFullScreenAdOpened.Raise();
}
void AdvertisingManagerEvents::OnOpened(IMediationAdActionParams& params) {
    AdOpened.Raise(params);
    if (IsFullScreen(params.AdType)) AfterFullScreenAdOpened.Raise();
}
void AdvertisingManagerEvents::OnClosed(IMediationAdActionParams& params) {
    AdClosed.Raise(params);
    bool failed = params.ActionResultType == AdActionResultType::Error;
    if (failed && IsFullScreen(params.AdType)) AfterFullScreenAdOpened.Raise();
}

}  // namespace VelloranSDK::Module::Advertising
