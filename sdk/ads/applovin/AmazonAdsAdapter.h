// Passes the bid of another ad market, or its refusal, to the mediation.
#pragma once
#include "sdk/ads/applovin/AppLovinMediator.h"
#include "sdk/analytics/areas/CrossPromo.h"
#include "sdk/analytics/areas/MediationAnalytics.h"
#include "sdk/core/Needed.h"

namespace VelloranSDK::Module::AppLovin {

class AmazonAdsAdapter final : public eng::Object, public IAppLovinCustomAdapter {
    Core::Needed<Analytics::IMediationAnalyticsService> _analytics;

public:
    static constexpr double BannerRequestTimeout = 10, InterRequestTimeout = 15, RewardRequestTimeout = 15;
    void Initialize() override;
    eng::Routine RequestAd(AdType, std::string adUnitId) override;

private:
    struct Request {
        std::string SlotId, Name;
        int Width, Height;
        bool IsVideo;
        double Timeout;
    };
    // Sets `succeeded` when a bid came in time.
    eng::Routine Ask(AdType, std::string adUnitId, Request, std::shared_ptr<bool> succeeded);
    std::set<AdType> _requested;
};

}  // namespace VelloranSDK::Module::AppLovin
