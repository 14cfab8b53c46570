// Reports ad events to the analytics services that registered for that kind of ad.
#pragma once
#include "sdk/ads/AdActionParams.h"
#include "sdk/analytics/areas/CrossPromo.h"
#include "sdk/analytics/areas/GameEventsAnalytics.h"

namespace VelloranSDK::Module::Analytics {

using AdParams = Advertising::IMediationAdActionParams&;

// The returned word becomes part of event names, so changing it renames the events that dashboards
// and queries count by.
const char* WordOf(AdType);  // in events' names: reward, inter or banner

// By default these methods do nothing: services override what they report.
class IMediationAdsAnalytics {
public:
    virtual ~IMediationAdsAnalytics() = default;
    // AdParams is itself a reference type, so writing it without an ampersand still copies
    // nothing: the receiver works on the caller's own object, and a change made to it there is
    // seen by whoever gets the object next.
    virtual void SendAdRequested(AdParams) {}
    virtual void SendAdLoaded(AdParams) {}
    virtual void SendAdLoadFailed(AdParams) {}
    virtual void SendAdTryShow(AdParams) {}
    virtual void SendAdShow(AdParams) {}
    virtual void SendAdShowFailed(AdParams) {}
    virtual void SendAdNeeded(AdParams) {}
    virtual void SendAdFullyWatched(AdParams) {}
    virtual void SendAdClosed(AdParams) {}
    virtual void SendAdAutoClosed(AdParams) {}
    virtual void SendAdClicked(AdParams) {}
    virtual void SendAdImpressionReceived(AdParams) {}
    virtual void SendAdTryDestroy(AdParams) {}
    virtual void SendAdDestroy(AdParams) {}
    virtual void SendAdDestroyFailed(AdParams) {}
};

// One bid request of a custom adapter to its own market, before the mediation loads an ad.
struct ICustomAdapterRequestAdData {
    std::string Mediation, Adapter;
    Advertising::AdType AdType = AdType::None;
    std::string AdUnitId;
    // A real wait can't be negative, so -1 says that no time was filled in, while 0 would read as
    // an instant answer.
    float Time = -1;  // seconds until the answer
    int ErrorCode = 0;
    std::string ErrorMessage;
    PropertyMap Data;
};

// Base for one service's reports on starting a mediation and on the requests of custom adapters.
// The methods are virtual but not pure, so a subclass overrides just the reports it wants to word
// differently.
class AbstractMediationInitializationAnalytics {
public:
    explicit AbstractMediationInitializationAnalytics(IAnalytics& analytics) : _analytics(analytics) {}
    virtual ~AbstractMediationInitializationAnalytics() = default;
    virtual void SendMediationInit(const std::string& mediationName, const std::string& version);
    virtual void SendMediationInitSuccess(const std::string& mediationName, const std::string& version);
    virtual void SendMediationInitFail(const std::string& mediationName, const std::string& version);
    // Start is told before there is an answer, so the time and error fields of the data can then
    // still hold their defaults.
    enum class Outcomes { Start, Success, Fail, Timeout };
    virtual void SendCustomAdapterAdRequest(Outcomes, const ICustomAdapterRequestAdData&);

private:
    // Not owned: the IAnalytics must outlive this object.
    IAnalytics& _analytics;
};

// Being an IMediationAdsAnalytics too, the service can be handed an ad event exactly as a single
// receiver would be, so the reporting code needn't know how many receivers there are.
class IMediationAnalyticsService : public IMediationAdsAnalytics {
    BINDABLE(IMediationAnalyticsService)
public:
    using Initialization = std::shared_ptr<AbstractMediationInitializationAnalytics>;
    virtual void AddMediationInitializationAnalytics(Initialization) = 0;
    // One call names one AdType, so a receiver that wants both banners and rewarded ads has to be
    // added once for each.
    virtual void AddAnalyticsAds(std::shared_ptr<IMediationAdsAnalytics>, AdType) = 0;
    virtual void SendMediationInit(const std::string& mediationName, const std::string& version) = 0;
    virtual void SendMediationInitSuccess(const std::string& mediationName, const std::string& version) = 0;
    virtual void SendMediationInitFail(const std::string& mediationName, const std::string& version) = 0;
    virtual void SendCustomAdapterAdRequest(AbstractMediationInitializationAnalytics::Outcomes,
                                            const ICustomAdapterRequestAdData&) = 0;
};

// Overrides all fifteen ad events of the base class. When a new event is added there, add its
// override here as well: the base body is empty, so a forgotten one still compiles and the event
// is silently lost.
class MediationAnalyticsService final : public IMediationAnalyticsService {
    BINDABLE(MediationAnalyticsService, IMediationAnalyticsService)
public:
    void AddMediationInitializationAnalytics(Initialization) override;
    void AddAnalyticsAds(std::shared_ptr<IMediationAdsAnalytics>, AdType) override;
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
    void SendAdTryDestroy(AdParams) override;
    void SendAdDestroy(AdParams) override;
    void SendAdDestroyFailed(AdParams) override;
    void SendMediationInit(const std::string& mediationName, const std::string& version) override;
    void SendMediationInitSuccess(const std::string& mediationName, const std::string& version) override;
    void SendMediationInitFail(const std::string& mediationName, const std::string& version) override;
    void SendCustomAdapterAdRequest(AbstractMediationInitializationAnalytics::Outcomes,
                                    const ICustomAdapterRequestAdData&) override;

private:
    // Takes a pointer to a method of the base class. A call through it is still virtual, so a
    // pointer to SendAdShow runs the receiver's own SendAdShow. The compiler doesn't tie the
    // operation text to that pointer, so callers must keep the two in step.
    void Tell(const char* operation, void (IMediationAdsAnalytics::*)(AdParams), AdParams);
    // Receivers by kind of ad. Shared ownership lets one receiver stand in the lists of several
    // kinds, and a vector doesn't drop duplicates.
    std::map<AdType, std::vector<std::shared_ptr<IMediationAdsAnalytics>>> _ads;
    std::vector<Initialization> _initialization;
};

}  // namespace VelloranSDK::Module::Analytics
