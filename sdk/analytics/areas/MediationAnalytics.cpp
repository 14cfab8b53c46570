/*
 * Distributes news about ads and about the start of mediations to registered adapters. Ad news is
 * routed by type: Tell looks up the adapters of params.AdType and calls the chosen operation on
 * each. News about initialization and custom adapters goes to a second list that knows no ad type.
 * The abstract class at the end is the sending side of that second list and builds the events.
 * Adapters must be added before the news they should receive, as nothing is stored for later.
 */
#include "sdk/analytics/areas/MediationAnalytics.h"

#include "sdk/core/Velloran.h"
#include "sdk/core/utility/CSharpUtility.h"

namespace VelloranSDK::Module::Analytics {

using Core::CSharpUtility;
using Core::Velloran;
using Outcomes = AbstractMediationInitializationAnalytics::Outcomes;

// These words become part of event names, in "ad_" and "custom_ad_" events alike. A type without a
// case gives "unknown" instead of failing.
const char* WordOf(AdType type) {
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
    // Compares pointers, so the same object is added once, while two objects of one class both
    // stay and both report.
    if (std::find(to.begin(), to.end(), adapter) == to.end()) to.push_back(std::move(adapter));
}
void MediationAnalyticsService::AddAnalyticsAds(std::shared_ptr<IMediationAdsAnalytics> adapter,
                                                AdType type) {
    // Each type has its own list, so one adapter can be registered for several types. The list is
    // created by the first adapter.
    AddOnce(_ads[type], std::move(adapter));
}
void MediationAnalyticsService::AddMediationInitializationAnalytics(Initialization adapter) {
    AddOnce(_initialization, std::move(adapter));
}

// The member pointer selects what is called on each adapter. A null operation name only suppresses
// the log line; the adapters are still called.
void MediationAnalyticsService::Tell(const char* operation, void (IMediationAdsAnalytics::*send)(AdParams),
                                     AdParams params) {
    if (operation)
        Velloran::Logger().LogInfo("MediationAnalyticsService: {0}: Mediation: {1}, AdType: {2}", operation,
                                   params.MediationName, NameOf(params.AdType));
    // Uses find because [] would create an empty list for a type that has no adapters. News for
    // such a type ends here, after it was logged.
    auto adapters = _ads.find(params.AdType);
    if (adapters == _ads.end()) return;
    for (auto& adapter : adapters->second) (adapter.get()->*send)(params);
}

// Makes the log name and the called operation from one word, so the two can't drift apart. An
// operation defined this way is always logged.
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
    // Null keeps this out of the log. A button asks for an ad in every frame, which would write a
    // line each time.
    Tell(nullptr, &IMediationAdsAnalytics::SendAdNeeded, params);
}
void MediationAnalyticsService::SendAdTryDestroy(AdParams params) {
    // Like the two operations after it, this reaches the adapters without a log line.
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
    // Every initialization adapter is told, whatever mediation the name refers to.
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
    // Indexed by the number of the outcome, so the order must follow the Outcomes enum. The event
    // names in AbstractMediationInitializationAnalytics depend on the same order; extend both
    // tables together.
    static constexpr const char* kNames[] = {"Start", "Success", "Fail", "Timeout"};
    Velloran::Logger().LogInfo(
        "MediationAnalyticsService: SendCustomAdapterAdRequest{0}: Mediation: {1}, Adapter: {2}, AdType: "
        "{3}",
        kNames[int(outcome)], data.Mediation, data.Adapter, NameOf(data.AdType));
    for (auto& adapter : _initialization) adapter->SendCustomAdapterAdRequest(outcome, data);
}

// ---- The mediation's own start
void AbstractMediationInitializationAnalytics::SendMediationInit(const std::string& name,
                                                                 const std::string& version) {
    // The last argument is force. All three initialization events set it, while the custom adapter
    // event below does not.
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
    // The outcome picks the ending: Fail for an interstitial gives
    // "custom_ad_inter_response_error".
    static constexpr const char* kEvents[] = {"request", "response", "response_error", "response_timeout"};
    PropertyMap properties{{"med", data.Mediation}, {"adapter", data.Adapter}};
    // Only a failure has code and text; a timeout is told by its event name alone.
    if (outcome == Outcomes::Fail) {
        properties.Add("errcode", data.ErrorCode);
        properties.Add("errtext", data.ErrorMessage);
    }
    // A request that has just started has no duration to report, so the key is absent then.
    if (outcome != Outcomes::Start)
        properties.Add("time", CSharpUtility::ToStringInvariant(data.Time, 3, true));
    properties.Merge(data.Data);
    // An empty unit id leaves the key out instead of sending a blank value.
    if (!data.AdUnitId.empty()) properties.Add("adUnitId", data.AdUnitId);
    _analytics.SendEvent(Format("custom_ad_{0}_{1}", WordOf(data.AdType), kEvents[int(outcome)]), properties);
}

}  // namespace VelloranSDK::Module::Analytics
