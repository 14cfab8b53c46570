// How the attribution service learns of purchases: its own connector watches the store. Without the
// connector, the SDK sends it each purchase that it is told of, to be checked.
#pragma once
#include "sdk/analytics/areas/InAppPurchasesAnalytics.h"

namespace VelloranSDK::Module::AppsFlyer {

class AppsFlyerPurchaseConnectorModule final : public eng::Object {
public:
    void Init();  // Init and Start are called after the outside SDK's own
    void Start();
};

// The connector's results, for the game.
struct AppsFlyerPurchaseConnectorEvents {
    static inline eng::Event<std::string> DidReceivePurchaseRevenueValidationInfo,
        DidReceivePurchaseRevenueError;
};

class AppsFlyerInAppPurchasesAnalytics final : public Analytics::IInAppPurchasesAnalytics {
public:
    void LogPurchaseSuccess(const Analytics::PurchaseInfo&) override;
};

}  // namespace VelloranSDK::Module::AppsFlyer
