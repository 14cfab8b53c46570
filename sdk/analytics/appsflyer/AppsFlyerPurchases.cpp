/*
 * Covers the two ways in which a purchase reaches the attribution service. The connector module
 * subscribes to the results in Init and watches transactions from Start on. LogPurchaseSuccess
 * sends a single purchase for validation, but only while the connector is disabled, so that one
 * purchase is not reported both ways.
 */
#include "sdk/analytics/appsflyer/AppsFlyerPurchases.h"

#include "platform/Service.h"
#include "platform/analytics/IAppsFlyer.h"
#include "sdk/analytics/appsflyer/AppsFlyer.h"

namespace VelloranSDK::Module::AppsFlyer {

using Core::Velloran;
using Outside = platform::Service<platform::IAppsFlyer>;

void AppsFlyerPurchaseConnectorModule::Init() {
    Velloran::Logger().LogInfo("AppsFlyer.PurchaseConnector Init.");
    Outside::Get().PurchaseRevenueInfo.Add(this, [](std::string text) {
        // Empty validation info is dropped, whereas an empty error text below is still logged and
        // raised.
        if (text.empty()) return;
        Velloran::Logger().LogInfo(
            "AppsFlyerPurchaseConnectorEvents: didReceivePurchaseRevenueValidationInfo: " + text);
        AppsFlyerPurchaseConnectorEvents::DidReceivePurchaseRevenueValidationInfo.Raise(text);
    });
    Outside::Get().PurchaseRevenueError.Add(this, [](std::string text) {
        Velloran::Logger().LogInfo("AppsFlyerPurchaseConnectorEvents: didReceivePurchaseRevenueError: " +
                                   text);
        AppsFlyerPurchaseConnectorEvents::DidReceivePurchaseRevenueError.Raise(text);
    });
    // Built after both handlers are in place, so no result can come before there is someone to
    // take it.
    Outside::Get().Build({.Sandbox = false, .AutoRenewableSubscriptions = true, .InAppPurchases = true});
}
void AppsFlyerPurchaseConnectorModule::Start() {
    Velloran::Logger().LogInfo("AppsFlyer.PurchaseConnector Start.");
    Outside::Get().ObserveTransactions();
}

void AppsFlyerInAppPurchasesAnalytics::LogPurchaseSuccess(const Analytics::PurchaseInfo& info) {
    std::string event = "af_purchase (productId: " + info.ProductId + ")";
    if (AppsFlyerSettings::Instance().IsPurchaseConnectorEnabled()) {
        event = "Event " + event + " is skipped due to AppsFlyer.PurchaseConnector being enabled";
    } else {
        // The match is exact: "Subscription" is sent as a subscription, while "subscription" or an
        // empty type counts as a one-time purchase.
        bool isSubscription = info.ProductType == "Subscription";
        Outside::Get().ValidateAndSendInAppPurchase(
            isSubscription ? platform::PurchaseKind::Subscription : platform::PurchaseKind::OneTimePurchase,
            info.TransactionId, info.ProductId);
    }
    // Logged in both cases; for product gems the text is "af_purchase (productId: gems)", or the
    // same inside the skip message.
    Velloran::Logger().LogEvent("AppsFlyer", event, "");
}

}  // namespace VelloranSDK::Module::AppsFlyer
