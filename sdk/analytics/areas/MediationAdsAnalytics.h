// For services that report everything about ads.
#pragma once
#include "sdk/analytics/areas/MediationAnalytics.h"

namespace VelloranSDK::Module::Analytics {

// Reports every action with its counters: "ad_inter_show", "ad_reward_full", "ad_banner_visible" ...
class AbstractMediationAdsAnalyticsWithCounters : public eng::Object, public IMediationAdsAnalytics {
public:
    AbstractMediationAdsAnalyticsWithCounters(AdType, IGameEventsAnalyticsService&, IAnalytics&);
    void SendAdRequested(AdParams) override;
    void SendAdLoaded(AdParams) override;
    void SendAdLoadFailed(AdParams) override;
    void SendAdTryShow(AdParams) override;
    void SendAdShow(AdParams) override;
    void SendAdShowFailed(AdParams) override;
    void SendAdNeeded(AdParams) override;
    void SendAdFullyWatched(AdParams) override;
    void SendAdClosed(AdParams) override;
    void SendAdAutoClosed(AdParams) override;
    void SendAdClicked(AdParams) override;
    void SendAdImpressionReceived(AdParams) override;

protected:
    // "med", then the impression's data, then "ad_network".
    static PropertyMap CreateParameters(AdParams, bool includeImpressionData, bool includeMediation,
                                        bool includeAdNetwork);
    // "show" is sent as "ad_inter_show".
    void Send(const char* action, const PropertyMap&, bool force = false);
    static void AddShow(PropertyMap&, AdParams);                      // number, placement and creative
    void SendShow(const char* action, AdParams, bool force = false);  // with the values of AddShow
    IAnalytics& _analytics;

private:
    struct AdNeededEventLog {
        double TimeStamp;
        std::string Mediation, Placement;
        bool IsAdCached;
    };
    AdType _adType;
    std::vector<AdNeededEventLog> _needed;  // the latest for each mediation and placement
};

}  // namespace VelloranSDK::Module::Analytics
