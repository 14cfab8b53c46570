// Small reports, each told to all services that listen: purchases, remote values, answers of servers, links,
// tests of variants, and hangs of the program.
#pragma once
#include "sdk/analytics/AnalyticsService.h"
#include "sdk/core/abstraction/AnrChecker.h"

namespace VelloranSDK::Module::Analytics {

// ---- Purchases
enum class PurchaseEventsMask { None = 0, PurchaseClick = 1, PurchaseSuccess = 2, PurchaseFailed = 4 };
// Each value is a separate bit, so kinds combine by adding: click and success together make 3.
FLAGS(PurchaseEventsMask, None, PurchaseClick, PurchaseSuccess, PurchaseFailed)

struct PurchaseInfo {
    // Prices are text, not numbers, so whoever fills this in decides their format.
    std::string Placement, TransactionId, ProductId, ProductName, ProductType, CurrencyCode, LocalizedPrice,
        RealPrice;
};

// The bodies are empty, so a listener overrides just the reports it cares about. A method whose
// signature doesn't match exactly would leave the empty one in use, so mark overrides with
// override.
class IInAppPurchasesAnalytics {
    BINDABLE(IInAppPurchasesAnalytics)
public:
    virtual ~IInAppPurchasesAnalytics() = default;
    virtual void LogStoreShow() {}
    virtual void LogOfferShow(const std::string& /*offerType*/, const std::string& /*offerName*/,
                              const std::string& /*productName*/) {}
    virtual void LogPurchaseInit(const PurchaseInfo&) {}
    virtual void LogPurchaseSuccess(const PurchaseInfo&) {}
    virtual void LogPurchaseError(const PurchaseInfo&, const std::string& /*errorMessage*/) {}
};
class InAppPurchasesAnalyticsService final : public IInAppPurchasesAnalytics {
    // The service is itself an IInAppPurchasesAnalytics, the very type it asks the locator for. It
    // must not be found under that type, or each report would come back to it and recurse without
    // end.
    BINDABLE(InAppPurchasesAnalyticsService)
public:
    void LogStoreShow() override;
    void LogOfferShow(const std::string& offerType, const std::string& offerName,
                      const std::string& product) override;
    void LogPurchaseInit(const PurchaseInfo&) override;
    void LogPurchaseSuccess(const PurchaseInfo&) override;
    void LogPurchaseError(const PurchaseInfo&, const std::string& errorMessage) override;
};
// Event names that one listener can replace without subclassing. Change a single field of a
// default object and the others keep their usual names.
struct PurchasesAnalyticsConstants {
    std::string StoreShowEventName = "iap_open_store", OfferShowEventName = "iap_offer",
                PurchaseInitEventName = "iap_buy", PurchaseSucceedEventName = "iap_buy_ok",
                PurchaseErrorEventName = "iap_buy_error";
};
class AbstractInAppPurchasesAnalytics : public IInAppPurchasesAnalytics {
public:
    // The default mask of 7 is 1 + 2 + 4, so click, success and failure are all sent. Constants
    // are taken by value and moved in, so the caller's object may go away afterwards.
    explicit AbstractInAppPurchasesAnalytics(IAnalytics& analytics,
                                             PurchasesAnalyticsConstants constants = {},
                                             PurchaseEventsMask mask = PurchaseEventsMask(7))
        : _analytics(analytics), _constants(std::move(constants)), _mask(mask) {}
    // Goes straight to the analytics, past the mask check in Send, so a mask of None doesn't
    // silence it.
    void LogStoreShow() override { _analytics.SendEvent(_constants.StoreShowEventName); }
    void LogOfferShow(const std::string& offerType, const std::string& offerName,
                      const std::string& product) override;
    void LogPurchaseInit(const PurchaseInfo&) override;
    void LogPurchaseSuccess(const PurchaseInfo&) override;
    void LogPurchaseError(const PurchaseInfo&, const std::string& errorMessage) override;

private:
    // Checks the mask, then adds the product and price fields to the given map before sending.
    void Send(PurchaseEventsMask, const std::string& event, PropertyMap, const PurchaseInfo&);
    IAnalytics& _analytics;
    PurchasesAnalyticsConstants _constants;
    PurchaseEventsMask _mask;
};

// ---- Remote configuration
class IRemoteConfigAnalytics {
    BINDABLE(IRemoteConfigAnalytics)
public:
    virtual ~IRemoteConfigAnalytics() = default;
    virtual void SendRemotesRequested(const std::string& serviceName) = 0;
    virtual void SendRemotesResponse(const std::string& serviceName, const PropertyMap&) = 0;
    virtual void SendRemotesResponseError(const std::string& serviceName,
                                          const std::string& errorMessage) = 0;
    virtual void SendRemotesUpdate(const std::string& serviceName, const PropertyMap&) = 0;
};
// The type that callers ask for, kept apart from the listeners' type so that the service isn't
// told its own reports.
class IRemoteConfigAnalyticsService : public IRemoteConfigAnalytics {
    BINDABLE(IRemoteConfigAnalyticsService)
};
// Has no state: listeners are looked up anew for each report.
class RemoteConfigAnalyticsService final : public IRemoteConfigAnalyticsService {
    BINDABLE(RemoteConfigAnalyticsService, IRemoteConfigAnalyticsService)
public:
    void SendRemotesRequested(const std::string& serviceName) override;
    void SendRemotesResponse(const std::string& serviceName, const PropertyMap&) override;
    void SendRemotesResponseError(const std::string& serviceName, const std::string& errorMessage) override;
    void SendRemotesUpdate(const std::string& serviceName, const PropertyMap&) override;
};
// Sends the name of the fetching service as "source" in each event, so several remote services can
// share the same event names and still be told apart.
class AbstractRemoteConfigAnalytics : public IRemoteConfigAnalytics {
public:
    explicit AbstractRemoteConfigAnalytics(IAnalytics& analytics) : _analytics(analytics) {}
    void SendRemotesRequested(const std::string& serviceName) override;
    void SendRemotesResponse(const std::string& serviceName, const PropertyMap&) override;
    void SendRemotesResponseError(const std::string& serviceName, const std::string& errorMessage) override;
    void SendRemotesUpdate(const std::string& serviceName, const PropertyMap&) override;

private:
    IAnalytics& _analytics;
};

// ---- Answers of outside services. Good ones (code 200) are no news.
struct ServiceResponseData {
    std::string ServiceName, RequestName;
    int Code = 0;
    std::string Description;
    // Compares all four fields, so two answers that differ just in Description are not equal.
    bool operator==(const ServiceResponseData&) const = default;
};
class IServiceResponseAnalytics {
    BINDABLE(IServiceResponseAnalytics)
public:
    virtual ~IServiceResponseAnalytics() = default;
    virtual void SendServiceResponse(const ServiceResponseData&) = 0;
};
// Not derived from the listener interface, and its method has another name. Callers hand in every
// answer here, and the service decides which ones the listeners get to see.
class IServiceResponseAnalyticsService {
    BINDABLE(IServiceResponseAnalyticsService)
public:
    virtual ~IServiceResponseAnalyticsService() = default;
    virtual void SendResponseFromService(const ServiceResponseData&) = 0;
};
class ServiceResponseAnalyticsService final : public IServiceResponseAnalyticsService {
    BINDABLE(ServiceResponseAnalyticsService, IServiceResponseAnalyticsService)
public:
    void SendResponseFromService(const ServiceResponseData&) override;
};
// Does no filtering of its own: if called directly, it would send an event for code 200 too.
class AbstractServicesResponseAnalytics : public IServiceResponseAnalytics {
public:
    explicit AbstractServicesResponseAnalytics(IAnalytics& analytics) : _analytics(analytics) {}
    void SendServiceResponse(const ServiceResponseData&) override;

private:
    IAnalytics& _analytics;
};

// ---- Links that opened the game
class IDeepLinkAnalytics {
    BINDABLE(IDeepLinkAnalytics)
public:
    virtual ~IDeepLinkAnalytics() = default;
    // The source name comes along because every listener hears of every link and has to pick out
    // its own.
    virtual void SendDeepLinkReceived(const std::string& sourceServiceName, const PropertyMap& deepLink) = 0;
};
class IDeepLinkAnalyticsService : public IDeepLinkAnalytics {
    BINDABLE(IDeepLinkAnalyticsService)
};
class DeepLinkAnalyticsService final : public IDeepLinkAnalyticsService {
    BINDABLE(DeepLinkAnalyticsService, IDeepLinkAnalyticsService)
public:
    void SendDeepLinkReceived(const std::string& sourceServiceName, const PropertyMap& deepLink) override;
};
// Sends "appsflyer_deeplink_received" for the links of that one service.
class AppsFlyerLinkAnalytics final : public IDeepLinkAnalytics {
public:
    explicit AppsFlyerLinkAnalytics(IAnalytics& analytics) : _analytics(analytics) {}
    // The link's properties become the properties of the event, with nothing added or renamed.
    void SendDeepLinkReceived(const std::string& sourceServiceName, const PropertyMap& deepLink) override;

private:
    IAnalytics& _analytics;
};

// ---- Which variant of a test the player is in
class IAbTestsAnalytics {
    BINDABLE(IAbTestsAnalytics)
public:
    virtual ~IAbTestsAnalytics() = default;
    // The abbreviation tells the listener which remote service the properties belong to, so it can
    // keep those of several services apart.
    virtual void SetAbProperties(const std::string& remoteServiceAbbreviation, const PropertyMap&) = 0;
    // Takes no abbreviation, so a caller can't ask for the properties of just one remote service
    // to be removed.
    virtual void RemoveAbProperties() = 0;
};
class IAbTestsAnalyticsService : public IAbTestsAnalytics {
    BINDABLE(IAbTestsAnalyticsService)
};
class AbTestsAnalyticsService final : public IAbTestsAnalyticsService {
    BINDABLE(AbTestsAnalyticsService, IAbTestsAnalyticsService)
public:
    void SetAbProperties(const std::string& remoteServiceAbbreviation, const PropertyMap&) override;
    void RemoveAbProperties() override;
};

// ---- Hangs. These come from the watchdog's thread.
class IApplicationHealthAnalytics {
    BINDABLE(IApplicationHealthAnalytics)
public:
    virtual ~IApplicationHealthAnalytics() = default;
    virtual void LogAnrDetected(const PropertyMap&) = 0;
    virtual void LogAnrFalsePositive(const PropertyMap&) = 0;
    virtual void LogAnrPreviousSession(const PropertyMap&) = 0;
};
class IApplicationHealthAnalyticsService : public IApplicationHealthAnalytics {
    BINDABLE(IApplicationHealthAnalyticsService)
public:
    virtual void SetAnrCheckerEventVerbosityLevel(Core::AnrCheckerAnalyticsVerbosityLevel) = 0;
    // Listeners are added by hand here, unlike the other services in this header, which ask the
    // locator for theirs.
    virtual void Add(std::shared_ptr<IApplicationHealthAnalytics>) = 0;
};
class ApplicationHealthAnalyticsService final : public IApplicationHealthAnalyticsService {
    BINDABLE(ApplicationHealthAnalyticsService, IApplicationHealthAnalyticsService)
public:
    void Add(std::shared_ptr<IApplicationHealthAnalytics>) override;
    // Takes effect from the next report on. One that has already passed its check still reaches
    // the listeners.
    void SetAnrCheckerEventVerbosityLevel(Core::AnrCheckerAnalyticsVerbosityLevel level) override {
        _level = level;
    }
    void LogAnrDetected(const PropertyMap&) override;
    void LogAnrFalsePositive(const PropertyMap&) override;
    void LogAnrPreviousSession(const PropertyMap&) override;

private:
    using Adapters = std::vector<std::shared_ptr<IApplicationHealthAnalytics>>;
    // Returns a copy of the list made under the lock, and loops should go over this copy instead
    // of _adapters.
    Adapters All();
    // Guards _adapters alone, since _level is atomic. Don't hold it while calling a listener,
    // which may call Add.
    std::mutex _lock;
    Adapters _adapters;
    // Atomic because one thread may set it while the watchdog's thread reads it. Starting at None
    // means that nothing is reported until a level is set.
    std::atomic<Core::AnrCheckerAnalyticsVerbosityLevel> _level =
        Core::AnrCheckerAnalyticsVerbosityLevel::None;
};
// Sends the map as it is, so the event's fields are those chosen where the map was built: title,
// device and stack_trace.
class AbstractApplicationHealthAnalytics : public IApplicationHealthAnalytics {
public:
    explicit AbstractApplicationHealthAnalytics(IAnalytics& analytics) : _analytics(analytics) {}
    void LogAnrDetected(const PropertyMap& map) override { _analytics.SendEvent("anr_detected", map); }
    void LogAnrFalsePositive(const PropertyMap& map) override {
        _analytics.SendEvent("anr_false_positive_detected", map);
    }
    void LogAnrPreviousSession(const PropertyMap& map) override {
        _analytics.SendEvent("anr_previous_session_error", map);
    }

private:
    IAnalytics& _analytics;
};
// Brings the watchdog's notices to the service.
class ApplicationHealthAnalyticsEventHandler final : public Core::IResolvable {
    BINDABLE(ApplicationHealthAnalyticsEventHandler)
public:
    // Call it once: each call subscribes to the checker again, and the handler doesn't remove
    // earlier subscriptions.
    void ResolveDependencies(Core::ServiceLocator&) override;
    // Separate from the subscriptions because a hang that ended the last session raises no notice
    // in this one and has to be asked for. Call it after ResolveDependencies, and once the
    // listeners are added, since the report isn't repeated for late ones.
    void CheckPreviousSession();

private:
    std::shared_ptr<Core::IAnrChecker> _checker;
    // Owned here, while the callbacks given to the checker hold it just weakly.
    std::shared_ptr<IApplicationHealthAnalyticsService> _service;
};

}  // namespace VelloranSDK::Module::Analytics
