#include "game/services/analytics/IAPAnalytics.h"

#include "game/core/Services.h"
#include "game/core/events/SimpleAnalyticsEvent.h"
#include "game/economy/store/IAPManager.h"
#include "sdk/core/utility/NumberText.h"

using namespace Zemko::PurchasesSystem;
using IAP::IAPManager;
using platform::StoreProduct;
using VelloranSDK::Module::Core::GeneralText;

DESCRIBE(IAPAnalytics) {}

void IAPAnalytics::OnCreated() {
    if (The<IAPAnalytics>) return World::Destroy(Obj());
    The<IAPAnalytics> = this;
    IAPManager::PurchaseSuccessEvent.Add(this, &IAPAnalytics::OnSuccess);
    IAPManager::PurchaseFailEvent.Add(this, &IAPAnalytics::OnFail);
}
void IAPAnalytics::OnIAPClick(const std::string&, const std::string& placement) {
    _lastPlacement = placement;
}

static std::string PriceInDollars(const StoreProduct& product) {
    auto data = The<IAPManager>->TryGetProductData(product.Definition.Id);
    if (!data) LogError("Product data not found: {0}", product.Definition.Id);
    return GeneralText(data ? data->GetPrice() : 0);
}

void IAPAnalytics::OnSuccess(const StoreProduct& product) {
    bool isSubscription = product.Definition.Kind == platform::ProductKind::Subscription;
    double price = isSubscription && product.IsFreeTrial ? 0 : product.LocalizedPrice;
    if (SimpleAnalyticsEvent::OrventoService())
        SimpleAnalyticsEvent::SendEvent_Orvento("iap_buy_ok",
                                                {{"placement", GetPlacement(product)},
                                                 {"sku", product.Definition.Id},
                                                 {"cur", product.IsoCurrencyCode},
                                                 {"amt_cur", price},
                                                 {"product", product.LocalizedTitle},
                                                 {"amt_usd", PriceInDollars(product)},
                                                 {"tr_id", product.TransactionId}},
                                                true);
    if (isSubscription && SimpleAnalyticsEvent::AppMetrica())
        SimpleAnalyticsEvent::SendEvent_AppMetrica("Subscription", SimpleAnalyticsEvent::PropertyMap(), true);
}

void IAPAnalytics::OnFail(const StoreProduct& product, std::string message) {
    if (!SimpleAnalyticsEvent::OrventoService()) return;
    SimpleAnalyticsEvent::SendEvent_Orvento("iap_buy_error",
                                            {{"placement", GetPlacement(product)},
                                             {"sku", product.Definition.Id},
                                             {"cur", product.IsoCurrencyCode},
                                             {"amt_cur", GeneralText(product.LocalizedPrice)},
                                             {"product", product.LocalizedTitle},
                                             {"error_text", message},
                                             {"amt_usd", PriceInDollars(product)}},
                                            true);
}
