// Reports links that opened the game to all services that listen.
#pragma once
#include "sdk/analytics/IAnalytics.h"
#include "sdk/core/Needed.h"

namespace VelloranSDK::Module::Analytics {

class IDeepLinkAnalytics {
    BINDABLE(IDeepLinkAnalytics)
public:
    virtual ~IDeepLinkAnalytics() = default;
    // The link is const, so an adapter can't alter what the next one receives.
    virtual void SendDeepLinkReceived(const std::string& sourceServiceName, const PropertyMap& deepLink) = 0;
};
class IDeepLinkAnalyticsService : public IDeepLinkAnalytics {
    BINDABLE(IDeepLinkAnalyticsService)
};
// The service is itself an IDeepLinkAnalytics, the type it collects in _adapters. It must never
// land in its own list, or one call would recurse without end.
class DeepLinkAnalyticsService final : public IDeepLinkAnalyticsService {
    BINDABLE(DeepLinkAnalyticsService, IDeepLinkAnalyticsService)
    Core::NeededMany<IDeepLinkAnalytics> _adapters;

public:
    void SendDeepLinkReceived(const std::string& sourceServiceName, const PropertyMap& deepLink) override;
};
// Sends "appsflyer_deeplink_received" for the links of that one service.
class AppsFlyerLinkAnalytics final : public IDeepLinkAnalytics {
public:
    explicit AppsFlyerLinkAnalytics(IAnalytics& analytics) : _analytics(analytics) {}
    void SendDeepLinkReceived(const std::string& sourceServiceName, const PropertyMap& deepLink) override;

private:
    // Not owned: the analytics object must outlive this adapter.
    IAnalytics& _analytics;
};

}  // namespace VelloranSDK::Module::Analytics
