// Reports purchases to all services that listen.
#pragma once
#include "sdk/analytics/IAnalytics.h"
#include "sdk/core/Needed.h"

namespace VelloranSDK::Module::Analytics {

// Each kind is one bit, so kinds can be combined. A new kind would take 8, and the adapter's
// default mask of 7 would not include it.
enum class PurchaseEventsMask { None = 0, PurchaseClick = 1, PurchaseSuccess = 2, PurchaseFailed = 4 };
FLAGS(PurchaseEventsMask, None, PurchaseClick, PurchaseSuccess, PurchaseFailed)

struct PurchaseInfo {
    // The prices are texts too. AbstractInAppPurchasesAnalytics doesn't send ProductType, so an
    // adapter that needs it must add it itself.
    std::string Placement, TransactionId, ProductId, ProductName, ProductType, CurrencyCode, LocalizedPrice,
        RealPrice;
};

// The operations have empty bodies, so an adapter overrides just those it reports. Mark overrides
// as such: a function with a differing signature would otherwise leave the empty one in use.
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
// There is no service interface in between as there is for deep links. The service has the type it
// collects, so it must stay out of its own list, or calls would recurse.
class InAppPurchasesAnalyticsService final : public IInAppPurchasesAnalytics {
    BINDABLE(InAppPurchasesAnalyticsService)
    Core::NeededMany<IInAppPurchasesAnalytics> _adapters;

public:
    void LogStoreShow() override;
    void LogOfferShow(const std::string& offerType, const std::string& offerName,
                      const std::string& product) override;
    void LogPurchaseInit(const PurchaseInfo&) override;
    void LogPurchaseSuccess(const PurchaseInfo&) override;
    void LogPurchaseError(const PurchaseInfo&, const std::string& errorMessage) override;
};
struct PurchasesAnalyticsConstants {
    std::string StoreShowEventName = "iap_open_store", OfferShowEventName = "iap_offer",
                PurchaseInitEventName = "iap_buy", PurchaseSucceedEventName = "iap_buy_ok",
                PurchaseErrorEventName = "iap_buy_error";
};
class AbstractInAppPurchasesAnalytics : public IInAppPurchasesAnalytics {
public:
    // The default 7 is 1 + 2 + 4, which lets all three purchase steps through. The analytics
    // object is kept by reference and must outlive the adapter.
    explicit AbstractInAppPurchasesAnalytics(IAnalytics& analytics,
                                             PurchasesAnalyticsConstants constants = {},
                                             PurchaseEventsMask mask = PurchaseEventsMask(7))
        : _analytics(analytics), _constants(std::move(constants)), _mask(mask) {}
    // Sent without properties and regardless of the mask.
    void LogStoreShow() override { _analytics.SendEvent(_constants.StoreShowEventName); }
    void LogOfferShow(const std::string& offerType, const std::string& offerName,
                      const std::string& product) override;
    void LogPurchaseInit(const PurchaseInfo&) override;
    void LogPurchaseSuccess(const PurchaseInfo&) override;
    void LogPurchaseError(const PurchaseInfo&, const std::string& errorMessage) override;

private:
    // The map is passed by value because the shared product values are added to it before sending.
    void Send(PurchaseEventsMask, const std::string& event, PropertyMap, const PurchaseInfo&);
    IAnalytics& _analytics;
    PurchasesAnalyticsConstants _constants;
    // Checked in Send only, so it governs purchase steps and not store or offer events.
    PurchaseEventsMask _mask;
};

}  // namespace VelloranSDK::Module::Analytics
