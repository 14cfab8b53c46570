/*
 * Listens to the advertising events, adds the counts for the ad's type and forwards them to
 * analytics. Initialize subscribes: plain events go through Pass straight to Report, while the
 * others have handlers that choose the message or update the counter. The order inside a handler
 * matters, because Report copies the counts as they are at that moment.
 */
#include "sdk/ads/AdvertisingAnalyticsSupport.h"

#include "sdk/analytics/areas/CrossPromo.h"
#include "sdk/analytics/areas/MediationAnalytics.h"
#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::Advertising {

using Service = Analytics::IMediationAnalyticsService;

void AdvertisingAnalyticsSupport::Initialize() {
    Core::ServiceLocator& locator = Core::Velloran::ServiceLocator();
    _hub = locator.Resolve<IAdvertisingManagerEvents>();
    _analytics = locator.Resolve<Service>();
    // Without a source of events there is nothing to subscribe to; a missing analytics service is
    // tolerated and checked at each use.
    if (!_hub) return;
    Pass(_hub->AdRequested, &Service::SendAdRequested);
    Pass(_hub->AdTryShow, &Service::SendAdTryShow);
    Pass(_hub->AdAutoClosed, &Service::SendAdAutoClosed);
    Pass(_hub->AdClicked, &Service::SendAdClicked);
    Pass(_hub->AdNeeded, &Service::SendAdNeeded);
    Pass(_hub->ImpressionDataReceived, &Service::SendAdImpressionReceived);
    Pass(_hub->OnAdTryDestroy, &Service::SendAdTryDestroy);
    Pass(_hub->OnAdDestroyFailed, &Service::SendAdDestroyFailed);
    _hub->AdRespond.Add(this, &AdvertisingAnalyticsSupport::OnRespond);
    _hub->AdOpened.Add(this, &AdvertisingAnalyticsSupport::OnOpened);
    _hub->AdClosed.Add(this, &AdvertisingAnalyticsSupport::OnClosed);
    _hub->AdFullyWatched.Add(this, &AdvertisingAnalyticsSupport::OnFullyWatched);
    _hub->OnAdDestroy.Add(this, &AdvertisingAnalyticsSupport::OnDestroyed);
    _hub->MediationInitialized.Add(this, &AdvertisingAnalyticsSupport::OnMediation);
}

AdvertisingShowCounter& AdvertisingAnalyticsSupport::CounterOf(AdType type) {
    // The first type is the key, the second goes to the counter's constructor. An existing counter
    // is kept, and references to it stay valid when other types are added.
    return _counters.try_emplace(type, type).first->second;
}
void AdvertisingAnalyticsSupport::Pass(AdEvent& event, Send send) {
    // The lambda holds its own copy of the member pointer, so one function serves events with
    // different messages.
    event.Add(this, [this, send](Params params) { Report(params, send); });
}
void AdvertisingAnalyticsSupport::Report(Params params, Send send) {
    // Writes into the event's own object, and does so even without analytics.
    params.SetCounters(CounterOf(params.AdType));
    // A shared_ptr has no ->* operator, hence the raw pointer.
    if (_analytics) (_analytics.get()->*send)(params);
}

void AdvertisingAnalyticsSupport::OnRespond(Params params) {
    if (params.ActionResultType == AdActionResultType::Error) {
        Report(params, &Service::SendAdLoadFailed);
        // Follows the report, so the message carries the counts from before this failure.
        CounterOf(params.AdType).AdLoadFailed();
    } else if (params.ActionResultType == AdActionResultType::Success) {
        Report(params, &Service::SendAdLoaded);
        // Banners count as shown once loaded; OnClosed leaves them out, so they aren't counted
        // twice.
        if (params.AdType == AdType::Banner) CounterOf(params.AdType).AdSuccessfullyShown();
    }
}
void AdvertisingAnalyticsSupport::OnOpened(Params params) {
    switch (params.ActionResultType) {
        case AdActionResultType::Success: return Report(params, &Service::SendAdShow);
        case AdActionResultType::Error:
        case AdActionResultType::NoInternet:
        case AdActionResultType::NotAvailable: return Report(params, &Service::SendAdShowFailed);
        // Skip and Unknown send no message.
        default: return;
    }
}
void AdvertisingAnalyticsSupport::OnClosed(Params params) {
    Report(params, &Service::SendAdClosed);
    if (params.AdType != AdType::Banner) CounterOf(params.AdType).AdSuccessfullyShown();
}
void AdvertisingAnalyticsSupport::OnFullyWatched(Params params) {
    // Counted first, unlike in the other handlers, so the message already includes this viewing.
    CounterOf(params.AdType).AdFullyWatched();
    Report(params, &Service::SendAdFullyWatched);
}
void AdvertisingAnalyticsSupport::OnDestroyed(Params params) {
    Report(params, &Service::SendAdDestroy);
    CounterOf(params.AdType).AdDestroyed();
}
void AdvertisingAnalyticsSupport::OnMediation(IAdvertisingMediator* mediator,
                                              Core::InitializationStatus status) {
    if (!_analytics) return;
    // Statuses other than Success and Failed send nothing, and the mediator is not touched for
    // them.
    if (status == Core::InitializationStatus::Success)
        _analytics->SendMediationInitSuccess(mediator->MediationName(), mediator->MediationVersion());
    if (status == Core::InitializationStatus::Failed)
        _analytics->SendMediationInitFail(mediator->MediationName(), mediator->MediationVersion());
}

}  // namespace VelloranSDK::Module::Advertising
