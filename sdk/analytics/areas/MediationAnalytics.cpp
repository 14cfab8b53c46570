#include "sdk/analytics/areas/MediationAnalytics.h"

#include "engine/core/time/Clock.h"
#include "sdk/core/Velloran.h"
#include "sdk/core/device/SoundUtility.h"
#include "sdk/core/utility/CSharpUtility.h"

namespace VelloranSDK::Module::Analytics {

using Core::CSharpUtility;
using Core::Velloran;
using Outcomes = AbstractMediationInitializationAnalytics::Outcomes;

static const char* WordOf(AdType type) {
    switch (type) {
        case AdType::RewardedVideo: return "reward";
        case AdType::Interstitial: return "inter";
        case AdType::Banner: return "banner";
        default: return "unknown";
    }
}

// ---- The service
template <class T>
static void AddOnce(std::vector<std::shared_ptr<T>>& to, std::shared_ptr<T> adapter) {
    if (std::find(to.begin(), to.end(), adapter) == to.end()) to.push_back(std::move(adapter));
}
void MediationAnalyticsService::AddAnalyticsAds(std::shared_ptr<IMediationAdsAnalytics> adapter,
                                                AdType type) {
    AddOnce(_ads[type], std::move(adapter));
}
void MediationAnalyticsService::AddMediationInitializationAnalytics(Initialization adapter) {
    AddOnce(_initialization, std::move(adapter));
}

void MediationAnalyticsService::Tell(const char* operation, void (IMediationAdsAnalytics::*send)(AdParams),
                                     AdParams params) {
    if (operation)
        Velloran::Logger().LogInfo([&] {
            return Format("MediationAnalyticsService: {0}: Mediation: {1}, AdType: {2}", operation,
                          params.MediationName, NameOf(params.AdType));
        });
    auto adapters = _ads.find(params.AdType);
    if (adapters == _ads.end()) return;
    for (auto& adapter : adapters->second) (adapter.get()->*send)(params);
}

#define TELL(Operation)                                               \
    void MediationAnalyticsService::Operation(AdParams params) {      \
        Tell(#Operation, &IMediationAdsAnalytics::Operation, params); \
    }
TELL(SendAdRequested)
TELL(SendAdLoaded)
TELL(SendAdLoadFailed)
TELL(SendAdTryShow)
TELL(SendAdShow)
TELL(SendAdShowFailed)
TELL(SendAdFullyWatched)
TELL(SendAdClosed)
TELL(SendAdAutoClosed)
TELL(SendAdClicked)
TELL(SendAdImpressionReceived)
#undef TELL
void MediationAnalyticsService::SendAdNeeded(AdParams params) {
    Tell(nullptr, &IMediationAdsAnalytics::SendAdNeeded, params);
}
void MediationAnalyticsService::SendAdTryDestroy(AdParams params) {
    Tell(nullptr, &IMediationAdsAnalytics::SendAdTryDestroy, params);
}
void MediationAnalyticsService::SendAdDestroy(AdParams params) {
    Tell(nullptr, &IMediationAdsAnalytics::SendAdDestroy, params);
}
void MediationAnalyticsService::SendAdDestroyFailed(AdParams params) {
    Tell(nullptr, &IMediationAdsAnalytics::SendAdDestroyFailed, params);
}

void MediationAnalyticsService::SendMediationInit(const std::string& name, const std::string& version) {
    Velloran::Logger().LogInfo("MediationAnalyticsService: SendMediationInit: " + name);
    for (auto& adapter : _initialization) adapter->SendMediationInit(name, version);
}
void MediationAnalyticsService::SendMediationInitSuccess(const std::string& name,
                                                         const std::string& version) {
    Velloran::Logger().LogInfo("MediationAnalyticsService: SendMediationInitSuccess: " + name);
    for (auto& adapter : _initialization) adapter->SendMediationInitSuccess(name, version);
}
void MediationAnalyticsService::SendMediationInitFail(const std::string& name, const std::string& version) {
    Velloran::Logger().LogInfo("MediationAnalyticsService: SendMediationInitFail: " + name);
    for (auto& adapter : _initialization) adapter->SendMediationInitFail(name, version);
}
void MediationAnalyticsService::SendCustomAdapterAdRequest(Outcomes outcome,
                                                           const ICustomAdapterRequestAdData& data) {
    static constexpr const char* kNames[] = {"Start", "Success", "Fail", "Timeout"};
    Velloran::Logger().LogInfo([&] {
        return Format(
            "MediationAnalyticsService: SendCustomAdapterAdRequest{0}: Mediation: {1}, Adapter: {2}, AdType: "
            "{3}",
            kNames[int(outcome)], data.Mediation, data.Adapter, NameOf(data.AdType));
    });
    for (auto& adapter : _initialization) adapter->SendCustomAdapterAdRequest(outcome, data);
}

// ---- The mediation's own start
void AbstractMediationInitializationAnalytics::SendMediationInit(const std::string& name,
                                                                 const std::string& version) {
    _analytics.SendEvent("med_sdk_init", {{"med", name}, {"ver", version}}, true);
}
void AbstractMediationInitializationAnalytics::SendMediationInitSuccess(const std::string& name,
                                                                        const std::string& version) {
    _analytics.SendEvent("med_sdk_init_success", {{"med", name}, {"ver", version}}, true);
}
void AbstractMediationInitializationAnalytics::SendMediationInitFail(const std::string& name,
                                                                     const std::string& version) {
    _analytics.SendEvent("med_sdk_init_error", {{"med", name}, {"ver", version}}, true);
}
void AbstractMediationInitializationAnalytics::SendCustomAdapterAdRequest(
    Outcomes outcome, const ICustomAdapterRequestAdData& data) {
    static constexpr const char* kEvents[] = {"request", "response", "response_error", "response_timeout"};
    PropertyMap properties{{"med", data.Mediation}, {"adapter", data.Adapter}};
    if (outcome == Outcomes::Fail) {
        properties.Add("errcode", data.ErrorCode);
        properties.Add("errtext", data.ErrorMessage);
    }
    if (outcome != Outcomes::Start)
        properties.Add("time", CSharpUtility::ToStringInvariant(data.Time, 3, true));
    properties.Merge(data.Data);
    if (!data.AdUnitId.empty()) properties.Add("adUnitId", data.AdUnitId);
    _analytics.SendEvent(Format("custom_ad_{0}_{1}", WordOf(data.AdType), kEvents[int(outcome)]), properties);
}

// ---- Every action with its counters
AbstractMediationAdsAnalyticsWithCounters::AbstractMediationAdsAnalyticsWithCounters(
    AdType type, IGameEventsAnalyticsService& game, IAnalytics& analytics)
    : _analytics(analytics), _adType(type) {
    game.OnAnyEventSent.Add(this, [this] { _needed.clear(); });
}

PropertyMap AbstractMediationAdsAnalyticsWithCounters::CreateParameters(AdParams params,
                                                                        bool includeImpressionData,
                                                                        bool includeMediation,
                                                                        bool includeAdNetwork) {
    PropertyMap properties;
    if (includeMediation) properties.Set("med", params.MediationName);
    if (includeImpressionData) properties.Merge(params.ImpressionParameters, true);
    if (includeAdNetwork) properties.Set("ad_network", params.AdNetworkName);
    return properties;
}
void AbstractMediationAdsAnalyticsWithCounters::Send(const char* action, const PropertyMap& properties,
                                                     bool force) {
    _analytics.SendEvent(Format("ad_{0}_{1}", WordOf(_adType), action), properties, force);
}
void AbstractMediationAdsAnalyticsWithCounters::AddShow(PropertyMap& properties, AdParams params) {
    properties.Set("num", params.ShowInSessionCount);
    properties.Set("placement", params.Placement);
    properties.Set("creative_id", params.CreativeId);
}
void AbstractMediationAdsAnalyticsWithCounters::SendShow(const char* action, AdParams params, bool force) {
    PropertyMap properties = CreateParameters(params, false, true, true);
    AddShow(properties, params);
    Send(action, properties, force);
}

void AbstractMediationAdsAnalyticsWithCounters::SendAdRequested(AdParams params) {
    PropertyMap properties = CreateParameters(params, false, true, false);
    if (_adType != AdType::Banner) {
        properties.Set("adUnitId", params.AdUnitId);
        properties.Set("num", params.ShowInSessionCount);
        properties.Set("retry", params.RetryCount);
    }
    Send("request", properties);
}
void AbstractMediationAdsAnalyticsWithCounters::SendAdLoaded(AdParams params) {
    bool isBanner = _adType == AdType::Banner;
    PropertyMap properties = CreateParameters(params, false, true, true);
    if (!isBanner) properties.Set("adUnitId", params.AdUnitId);
    properties.Set("num", params.ShowInSessionCount);
    properties.Set("retry", params.RetryCount);
    if (!isBanner) properties.Set("revenue", params.Revenue);
    properties.Set("creative_id", params.CreativeId);
    Send("response", properties);
}
void AbstractMediationAdsAnalyticsWithCounters::SendAdLoadFailed(AdParams params) {
    PropertyMap properties = CreateParameters(params, false, true, false);
    properties.Set("adUnitId", params.AdUnitId);
    properties.Set("num", params.ShowInSessionCount);
    properties.Set("retry", params.RetryCount);
    properties.Set("errcode", params.ErrorCode);
    properties.Set("errtext", params.ErrorMessage);
    Send("response_error", properties);
}
void AbstractMediationAdsAnalyticsWithCounters::SendAdTryShow(AdParams params) {
    if (_adType == AdType::Banner) return;
    PropertyMap properties = CreateParameters(params, false, true, true);
    AddShow(properties, params);
    properties.Set("volume_music_value",
                   CSharpUtility::ToStringInvariant(Core::SoundUtility::Volume(), 2, true));
    properties.Set("volume_music_muted", Core::SoundUtility::IsMuted());
    Send("try_show", properties);
}
void AbstractMediationAdsAnalyticsWithCounters::SendAdShow(AdParams params) {
    if (_adType == AdType::Banner)
        return Send("visible", {{"visible", "on"}, {"placement", params.Placement}});
    SendShow("show", params);
}
void AbstractMediationAdsAnalyticsWithCounters::SendAdShowFailed(AdParams params) {
    if (_adType == AdType::Banner) return;
    PropertyMap properties = CreateParameters(params, false, true, true);
    properties.Set("num", params.ShowInSessionCount);
    properties.Set("placement", params.Placement);
    properties.Set("errcode", params.ErrorCode);
    properties.Set("errtext", params.ErrorMessage);
    properties.Set("creative_id", params.CreativeId);
    Send("show_error", properties);
}
void AbstractMediationAdsAnalyticsWithCounters::SendAdFullyWatched(AdParams params) {
    if (_adType != AdType::RewardedVideo) return;
    SendShow("full", params);
}
void AbstractMediationAdsAnalyticsWithCounters::SendAdClosed(AdParams params) {
    if (_adType == AdType::Banner)
        return Send("visible", {{"visible", "off"}, {"placement", params.Placement}});
    SendShow("close", params);
}
void AbstractMediationAdsAnalyticsWithCounters::SendAdAutoClosed(AdParams params) {
    if (_adType == AdType::Banner) return;
    SendShow("auto_close", params);
}
void AbstractMediationAdsAnalyticsWithCounters::SendAdClicked(AdParams params) {
    SendShow("click", params, true);
}
void AbstractMediationAdsAnalyticsWithCounters::SendAdImpressionReceived(AdParams params) {
    PropertyMap properties = CreateParameters(params, true, true, false);
    properties.Set("num", params.ShowInSessionCount);
    properties.Set("creative_id", params.CreativeId);
    Send("ilrd", properties);
}

// A button on the screen asks for an ad in every frame: the same answer is told once in a while.
void AbstractMediationAdsAnalyticsWithCounters::SendAdNeeded(AdParams params) {
    if (_adType == AdType::Banner) return;
    const double delay = _adType == AdType::Interstitial ? 15 : 60;
    AdNeededEventLog notice{Clock::Utc(), params.MediationName, params.Placement,
                            params.ActionResultType != Advertising::AdActionResultType::NotAvailable};
    auto known = std::find_if(_needed.begin(), _needed.end(), [&](auto& other) {
        return other.Mediation == notice.Mediation && other.Placement == notice.Placement;
    });
    if (known != _needed.end()) {
        bool isRecent = notice.TimeStamp - known->TimeStamp <= delay;
        if (isRecent && known->IsAdCached == notice.IsAdCached) return;
        _needed.erase(known);
    }
    PropertyMap properties = CreateParameters(params, false, true, false);
    properties.Set("num", params.ShowInSessionCount);
    properties.Set("ad_in_cache", notice.IsAdCached ? 1 : 0);
    properties.Set("placement", params.Placement);
    Send("needed", properties);
    _needed.push_back(std::move(notice));
}

}  // namespace VelloranSDK::Module::Analytics
