/*
 * Hands each report to the listeners registered for its kind and builds the events that the
 * ready-made listeners send. Most services keep no list: they go through TellAll, which asks the
 * service locator for listeners on each report. Hang reports differ, since
 * ApplicationHealthAnalyticsService keeps its own list under a lock and filters by a verbosity
 * level. ApplicationHealthAnalyticsEventHandler feeds that service and must have its dependencies
 * resolved before CheckPreviousSession can report anything.
 */
#include "sdk/analytics/areas/ReportAnalytics.h"

#include "engine/core/text/Text.h"
#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::Analytics {

using Core::Velloran;

// T can't be deduced from the arguments, so each call names the listener type, while F is deduced
// from the lambda.
template <class T, class F>
static void TellAll(F tell) {
    // With no listeners the loop does nothing and the report is gone: it isn't queued for those
    // that register later.
    for (auto& adapter : Velloran::ServiceLocator().ResolveMany<T>()) tell(*adapter);
}

// ---- Purchases
void InAppPurchasesAnalyticsService::LogStoreShow() {
    TellAll<IInAppPurchasesAnalytics>([](auto& a) { a.LogStoreShow(); });
}
void InAppPurchasesAnalyticsService::LogOfferShow(const std::string& type, const std::string& name,
                                                  const std::string& product) {
    // Capturing by reference is fine because TellAll runs the lambda before it returns. A listener
    // that wants the data later has to copy it.
    TellAll<IInAppPurchasesAnalytics>([&](auto& a) { a.LogOfferShow(type, name, product); });
}
void InAppPurchasesAnalyticsService::LogPurchaseInit(const PurchaseInfo& info) {
    TellAll<IInAppPurchasesAnalytics>([&](auto& a) { a.LogPurchaseInit(info); });
}
void InAppPurchasesAnalyticsService::LogPurchaseSuccess(const PurchaseInfo& info) {
    TellAll<IInAppPurchasesAnalytics>([&](auto& a) { a.LogPurchaseSuccess(info); });
}
void InAppPurchasesAnalyticsService::LogPurchaseError(const PurchaseInfo& info, const std::string& error) {
    TellAll<IInAppPurchasesAnalytics>([&](auto& a) { a.LogPurchaseError(info, error); });
}

// Sent whatever the mask says, because the mask has bits only for click, success and failure.
void AbstractInAppPurchasesAnalytics::LogOfferShow(const std::string& type, const std::string& name,
                                                   const std::string& product) {
    _analytics.SendEvent(_constants.OfferShowEventName,
                         {{"type_offer", type}, {"offer_name", name}, {"product", product}});
}
// Shared end of the three purchase events. The caller supplies the fields that differ, and the
// ones common to all are added here. The map is taken by value, so adding to it touches nobody
// else's copy.
void AbstractInAppPurchasesAnalytics::Send(PurchaseEventsMask kind, const std::string& event, PropertyMap map,
                                           const PurchaseInfo& info) {
    // With a mask of 5 (click 1 + failed 4), a success, whose bit is 2, stops here and sends
    // nothing.
    if (!Has(_mask, kind)) return;
    map.Add("sku", info.ProductId);
    map.Add("product", info.ProductName);
    map.Add("cur", info.CurrencyCode);
    // Both amounts are strings in PurchaseInfo and go out as they came, with no conversion or
    // rounding.
    map.Add("amt_cur", info.LocalizedPrice);
    map.Add("amt_usd", info.RealPrice);
    _analytics.SendEvent(event, map);
}
void AbstractInAppPurchasesAnalytics::LogPurchaseInit(const PurchaseInfo& info) {
    Send(PurchaseEventsMask::PurchaseClick, _constants.PurchaseInitEventName, {{"placement", info.Placement}},
         info);
}
void AbstractInAppPurchasesAnalytics::LogPurchaseSuccess(const PurchaseInfo& info) {
    // Of the three purchase events, this alone carries the transaction id.
    Send(PurchaseEventsMask::PurchaseSuccess, _constants.PurchaseSucceedEventName,
         {{"placement", info.Placement}, {"tr_id", info.TransactionId}}, info);
}
void AbstractInAppPurchasesAnalytics::LogPurchaseError(const PurchaseInfo& info, const std::string& error) {
    Send(PurchaseEventsMask::PurchaseFailed, _constants.PurchaseErrorEventName,
         {{"placement", info.Placement}, {"error_text", error}}, info);
}

// ---- Remote configuration
void RemoteConfigAnalyticsService::SendRemotesRequested(const std::string& name) {
    TellAll<IRemoteConfigAnalytics>([&](auto& a) { a.SendRemotesRequested(name); });
}
void RemoteConfigAnalyticsService::SendRemotesResponse(const std::string& name, const PropertyMap& values) {
    TellAll<IRemoteConfigAnalytics>([&](auto& a) { a.SendRemotesResponse(name, values); });
}
void RemoteConfigAnalyticsService::SendRemotesResponseError(const std::string& name,
                                                            const std::string& error) {
    TellAll<IRemoteConfigAnalytics>([&](auto& a) { a.SendRemotesResponseError(name, error); });
}
void RemoteConfigAnalyticsService::SendRemotesUpdate(const std::string& name, const PropertyMap& values) {
    TellAll<IRemoteConfigAnalytics>([&](auto& a) { a.SendRemotesUpdate(name, values); });
}
void AbstractRemoteConfigAnalytics::SendRemotesRequested(const std::string& name) {
    _analytics.SendEvent("remote_config_request", {{"source", name}});
}
void AbstractRemoteConfigAnalytics::SendRemotesResponse(const std::string& name, const PropertyMap& values) {
    _analytics.SendEvent("remote_config_response", {{"source", name}, {"config_params", values}});
}
void AbstractRemoteConfigAnalytics::SendRemotesResponseError(const std::string& name,
                                                             const std::string& error) {
    _analytics.SendEvent("remote_config_response_error", {{"source", name}, {"error_type", error}});
}
void AbstractRemoteConfigAnalytics::SendRemotesUpdate(const std::string& name, const PropertyMap& values) {
    _analytics.SendEvent("remote_config_update", {{"source", name}, {"config_params", values}});
}

// ---- Answers of services
void ServiceResponseAnalyticsService::SendResponseFromService(const ServiceResponseData& data) {
    // Just the exact code 200 is held back. A 204 or 500 goes on to the listeners, and so does 0,
    // the value of a Code that was never set.
    if (data.Code == 200)
        return Velloran::Logger().LogInfo("Ignore response from " + data.ServiceName +
                                          " because it was successful (code 200)");
    TellAll<IServiceResponseAnalytics>([&](auto& a) { a.SendServiceResponse(data); });
}
void AbstractServicesResponseAnalytics::SendServiceResponse(const ServiceResponseData& data) {
    PropertyMap map{{"service_name", data.ServiceName}};
    // Empty texts leave their key out instead of sending a blank value. An answer from "shop" with
    // code 500 and nothing else gives just service_name and code.
    if (!data.RequestName.empty()) map.Add("request_name", data.RequestName);
    map.Add("code", data.Code);
    if (!data.Description.empty()) map.Add("message", data.Description);
    _analytics.SendEvent("service_response", map);
}

// ---- Links and tests
void DeepLinkAnalyticsService::SendDeepLinkReceived(const std::string& source, const PropertyMap& link) {
    TellAll<IDeepLinkAnalytics>([&](auto& a) { a.SendDeepLinkReceived(source, link); });
}
void AppsFlyerLinkAnalytics::SendDeepLinkReceived(const std::string& source, const PropertyMap& link) {
    // The comparison ignores case, so "AppsFlyer" and "APPSFLYER" both match. Links from other
    // sources are dropped here, since every listener is told about every link.
    if (ToLower(source) == "appsflyer") _analytics.SendEvent("appsflyer_deeplink_received", link);
}
void AbTestsAnalyticsService::SetAbProperties(const std::string& abbreviation,
                                              const PropertyMap& properties) {
    TellAll<IAbTestsAnalytics>([&](auto& a) { a.SetAbProperties(abbreviation, properties); });
}
void AbTestsAnalyticsService::RemoveAbProperties() {
    TellAll<IAbTestsAnalytics>([](auto& a) { a.RemoveAbProperties(); });
}

// ---- Hangs
using Level = Core::AnrCheckerAnalyticsVerbosityLevel;

void ApplicationHealthAnalyticsService::Add(std::shared_ptr<IApplicationHealthAnalytics> adapter) {
    std::lock_guard guard(_lock);
    _adapters.push_back(std::move(adapter));
}
ApplicationHealthAnalyticsService::Adapters ApplicationHealthAnalyticsService::All() {
    // The copy is made under the lock, but the listeners are called after it is released. A
    // listener may therefore call Add without a deadlock, and an Add from another thread can't
    // disturb a running loop. The copied pointers also keep the listeners alive until the loop
    // ends.
    std::lock_guard guard(_lock);
    return _adapters;
}
void ApplicationHealthAnalyticsService::LogAnrDetected(const PropertyMap& map) {
    // Notices from the running session need the level All.
    if (_level != Level::All) return;
    for (auto& adapter : All()) adapter->LogAnrDetected(map);
}
void ApplicationHealthAnalyticsService::LogAnrFalsePositive(const PropertyMap& map) {
    if (_level != Level::All) return;
    for (auto& adapter : All()) adapter->LogAnrFalsePositive(map);
}
void ApplicationHealthAnalyticsService::LogAnrPreviousSession(const PropertyMap& map) {
    // Looser than the two checks above: any level but None lets a hang of the previous session
    // through.
    if (_level == Level::None) return;
    for (auto& adapter : All()) adapter->LogAnrPreviousSession(map);
}

static PropertyMap HandleAnrStackTrace(const Core::IAnrCheckerData& data) {
    return {{"title", data.Title}, {"device", data.Device}, {"stack_trace", data.StackTrace}};
}
void ApplicationHealthAnalyticsEventHandler::ResolveDependencies(Core::ServiceLocator& locator) {
    _checker = locator.Resolve<Core::IAnrChecker>();
    _service = locator.Resolve<IApplicationHealthAnalyticsService>();
    // Without both parts nothing is subscribed, and hangs go unreported without an error.
    if (!_checker || !_service) return;
    // Set before subscribing: the service starts at None, so a notice that came in earlier would
    // be dropped. The level is read once, so a later change in the checker's settings isn't picked
    // up by itself.
    _service->SetAnrCheckerEventVerbosityLevel(_checker->GetEventSettings());
    // The callbacks hold the service weakly, so they don't keep it alive. They don't capture the
    // handler either, so they never touch it after it is gone.
    std::weak_ptr<IApplicationHealthAnalyticsService> service = _service;
    _checker->OnPossibleAnrDetected([service](const Core::IAnrCheckerData& data) {
        // lock() gives a shared pointer that keeps the service alive for the length of the call,
        // or null when it is already destroyed.
        if (auto live = service.lock()) live->LogAnrDetected(HandleAnrStackTrace(data));
    });
    _checker->OnFalseAnrDetected([service](const Core::IAnrCheckerData& data) {
        if (auto live = service.lock()) live->LogAnrFalsePositive(HandleAnrStackTrace(data));
    });
}
void ApplicationHealthAnalyticsEventHandler::CheckPreviousSession() {
    // Both pointers are null until ResolveDependencies has found them, so a call made too early
    // returns quietly.
    if (!_checker || !_service) return;
    if (auto data = _checker->WasAnrInPreviousSession())
        _service->LogAnrPreviousSession(HandleAnrStackTrace(*data));
}

}  // namespace VelloranSDK::Module::Analytics
