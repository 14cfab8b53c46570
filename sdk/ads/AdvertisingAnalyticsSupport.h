// Counts ad events and passes them to analytics.
#pragma once
#include "sdk/ads/AdvertisingEvents.h"
#include "sdk/ads/AdvertisingShowCounter.h"

namespace VelloranSDK::Module::Analytics {
class IMediationAnalyticsService;
}

namespace VelloranSDK::Module::Advertising {

class AdvertisingAnalyticsSupport final : public eng::Object {
    BINDABLE(AdvertisingAnalyticsSupport)
public:
    // Both services must be bound to the locator beforehand: they are looked up here once and not
    // again.
    void Initialize();

private:
    using Params = IMediationAdActionParams&;
    using Send = void (Analytics::IMediationAnalyticsService::*)(Params);
    // Creates the counter when a type is first used.
    AdvertisingShowCounter& CounterOf(AdType);
    void Pass(AdEvent&, Send);
    // Sets the counts in the event's data before sending, so handlers must update a counter before
    // or after it on purpose.
    void Report(Params, Send);
    void OnRespond(Params);
    void OnOpened(Params);
    void OnClosed(Params);
    void OnFullyWatched(Params);
    void OnDestroyed(Params);
    void OnMediation(IAdvertisingMediator*, Core::InitializationStatus);

    std::map<AdType, AdvertisingShowCounter> _counters;
    std::shared_ptr<Analytics::IMediationAnalyticsService> _analytics;  // null: only the counters are kept
    // Shared ownership keeps the events alive as long as this object.
    std::shared_ptr<IAdvertisingManagerEvents> _hub;
};

}  // namespace VelloranSDK::Module::Advertising
