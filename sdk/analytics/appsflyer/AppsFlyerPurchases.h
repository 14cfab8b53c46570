// How the attribution service learns of purchases: its own connector watches the store, or, without one, each
// purchase that the SDK is told of goes there to be checked.
#pragma once
#include "sdk/analytics/areas/InAppPurchasesAnalytics.h"

namespace VelloranSDK::Module::AppsFlyer {

class AppsFlyerPurchaseConnectorModule final : public eng::Object {
public:
    void Init();  // after the outside SDK's own steps of these names
    void Start();
};

// What the connector found out, for the game.
struct AppsFlyerPurchaseConnectorEvents {
    static inline eng::Event<std::string> DidReceivePurchaseRevenueValidationInfo,
        DidReceivePurchaseRevenueError;
};

class AppsFlyerInAppPurchasesAnalytics final : public Analytics::IInAppPurchasesAnalytics {
public:
    void LogPurchaseSuccess(const Analytics::PurchaseInfo&) override;
};

}  // namespace VelloranSDK::Module::AppsFlyer
