// Banners for the publisher's other games. No source of such ads exists yet; services may listen.
#pragma once
#include "sdk/ads/AdActionParams.h"
#include "sdk/core/Needed.h"

namespace VelloranSDK::Module::Analytics {

using Advertising::AdType;

// Adds the creative, the campaign and the app to the common ad params, whose AdType decides which
// adapters are called.
struct ICrossPromoAdActionParams : Advertising::IAdActionParams {
    std::string CreativeName, CampaignName, PlatformAppId;
};
// The empty bodies let an adapter override just the reports it needs; the others do nothing.
class ICrossPromoAdsAnalytics {
public:
    using Params = ICrossPromoAdActionParams&;
    virtual ~ICrossPromoAdsAnalytics() = default;
    virtual void SendAdVisibilityChanged(Params, bool /*isVisible*/) {}
    virtual void SendAdClicked(Params) {}
    virtual void SendAdShow(Params) {}
    virtual void SendAdImpressionReceived(Params) {}
    virtual void SendAdClosed(Params) {}
    virtual void SendAdPlayError(Params) {}
    virtual void SendAdLoadingTimeout(Params) {}
};
// Optional: the service checks for a processor at each click and goes on to the adapters without
// one.
class ICrossPromoClickProcessor {
    BINDABLE(ICrossPromoClickProcessor)
public:
    virtual ~ICrossPromoClickProcessor() = default;
    virtual void OnClick(ICrossPromoAdActionParams&) = 0;
};
class ICrossPromoAnalyticsService : public ICrossPromoAdsAnalytics {
    BINDABLE(ICrossPromoAnalyticsService)
public:
    // The type belongs to the registration, not to the adapter: one that wants two types is added
    // once for each.
    virtual void AddCrossPromoAdsAnalytics(std::shared_ptr<ICrossPromoAdsAnalytics>, AdType) = 0;
};
class CrossPromoAnalyticsService final : public ICrossPromoAnalyticsService {
    BINDABLE(CrossPromoAnalyticsService, ICrossPromoAnalyticsService)
    Core::Needed<ICrossPromoClickProcessor> _clicks;

public:
    void AddCrossPromoAdsAnalytics(std::shared_ptr<ICrossPromoAdsAnalytics>, AdType) override;
    void SendAdVisibilityChanged(Params, bool isVisible) override;
    void SendAdClicked(Params) override;
    void SendAdShow(Params) override;
    void SendAdImpressionReceived(Params) override;
    void SendAdClosed(Params) override;
    void SendAdPlayError(Params) override;
    void SendAdLoadingTimeout(Params) override;

private:
    // Looking up a type for the first time inserts an empty list, so this can't be const. It
    // returns the list itself, not a copy, so an adapter must not add another for the same type
    // while a report is being handed out.
    const std::vector<std::shared_ptr<ICrossPromoAdsAnalytics>>& Of(Params params) {
        return _ads[params.AdType];
    }
    // Shares ownership of the adapters, which stay listed as long as the service lives, since
    // there is no way to remove one.
    std::map<AdType, std::vector<std::shared_ptr<ICrossPromoAdsAnalytics>>> _ads;
};

}  // namespace VelloranSDK::Module::Analytics
