// The attribution service: which advertisement brought the player, and how much money the player brings.
#pragma once
#include "platform/analytics/IAppsFlyer.h"
#include "sdk/analytics/AnalyticsService.h"
#include "sdk/analytics/EventOverrides.h"
#include "sdk/analytics/appsflyer/AppsFlyerDeepLinks.h"
#include "sdk/analytics/appsflyer/AppsFlyerListener.h"
#include "sdk/analytics/appsflyer/AppsFlyerPurchases.h"
#include "sdk/analytics/areas/ConversionAnalytics.h"
#include "sdk/analytics/areas/UserInfo.h"
#include "sdk/core/Needed.h"
#include "sdk/core/abstraction/IConsentManager.h"

namespace VelloranSDK::Module::Core {
class ICoroutineRunner;
}
namespace VelloranSDK::Module::Analytics {
class IServiceResponseAnalyticsService;
struct IAnalyticsManagerSettings;
}  // namespace VelloranSDK::Module::Analytics

namespace VelloranSDK::Module::AppsFlyer {

using Core::PropertyMap;

class AppsFlyerSettings : public Core::SettingsScriptable<AppsFlyerSettings> {
    ASSET(AppsFlyerSettings, eng::Asset)
public:
    // PreInitialize hands the Android value to Init.
    Core::PlatformSpecificStringSetting DevKey;  // a secret of the project
    std::string IosAppId;
    Core::PlatformSpecificBoolSetting PurchaseConnectorEnable;
    std::string ClickLinkHost;  // host of click links; if empty, an offline click opens nothing
    // The Android value decides. PreInitialize and Initialize both ask here, so the connector's
    // Init and Start go together.
    bool IsPurchaseConnectorEnabled() const { return PurchaseConnectorEnable.Android; }
};

class AppsFlyerAnalyticsOverridesSettings
    : public Analytics::AnalyticsConstantsSettings<AppsFlyerAnalyticsOverridesSettings> {
    ASSET(AppsFlyerAnalyticsOverridesSettings, eng::Asset)
public:
    // Rules for the events that carry their number as a property. They have a fallback of their
    // own, apart from the three in the base class.
    Analytics::PlatformSequence NewGameEventSettings, NewRewardedEventSettings;
    const Analytics::EventsSequenceLogicSettings& CurrentNewGameEventSettings() const {
        return NewGameEventSettings.Or(_every);
    }
    const Analytics::EventsSequenceLogicSettings& CurrentNewRewardEventSettings() const {
        return NewRewardedEventSettings.Or(_every);
    }

private:
    // A member, because the two getters above return references to it when no rule is authored.
    const Analytics::EventsSequenceLogicSettings _every{1, 2147483647};
};

struct AdRevenueData {
    std::string MonetizationNetwork;
    // Passed to LogAdRevenue as it is. AppsFlyerMediationAdsAnalytics uses 3 for AppLovin MAX and
    // 13 for custom in the same place.
    uint64_t MediationNetwork = 0;
    std::string CurrencyIso4217Code;
    double EventRevenue = 0;
};

// PreInitialize must run before Initialize: the first creates the listener and calls the
// platform's Init, the second calls Start.
class AppsFlyerAnalyticsService final : public Analytics::AbstractAnalyticsService {
    BINDABLE(AppsFlyerAnalyticsService, Analytics::IAnalytics)
    Core::Needed<AppsFlyerDeepLinkService> _links;
    // May be absent, like the other services here apart from the runner; the code tests for them
    // before use.
    Core::Needed<Analytics::IServiceResponseAnalyticsService> _responses;
    // Only its presence counts: it decides which consent call PreInitialize makes.
    Core::Needed<Core::IConsentManager> _consent;
    Core::Needed<Analytics::IAnalyticsManagerSettings> _manager;
    // Initialize uses it without a test, so a runner must be bound by then.
    Core::Needed<Core::ICoroutineRunner> _runner;
    Core::Needed<Analytics::UserInfo> _user;

public:
    AppsFlyerAnalyticsService() : AbstractAnalyticsService("AppsFlyer") {}
    const char* ClassName() const override { return TypeName; }
    void PreInitialize();  // called while the SDK's installers run
    void Initialize(bool isTrackingEnabled) override;
    std::string GetUserId() const;
    // Goes directly to the platform, past SendEventToService, and leaves no line in the SDK's log.
    void SendAdRevenue(const AdRevenueData&, const platform::TextPairs& = {});

protected:
    void SendEventToService(const std::string& eventName, const PropertyMap&, bool force) override;

private:
    eng::Routine WatchAppsFlyerId();
    // Empty until PreInitialize has run.
    eng::Ref<AppsFlyerListener> _listener;
    AppsFlyerPurchaseConnectorModule _connector;
};

// Reports the install's data when it changed since the last launch.
class AppsFlyerConversionSource final : public Analytics::IConversionSource {
public:
    AppsFlyerConversionSource();
    const char* ServiceName() const override { return "AppsFlyer"; }

private:
    // Holds back the keys idfa and advertising_id, whatever their case, so those who listen to
    // this source don't get them.
    void OnConversionData(const PropertyMap&);
    // Compares with a hash kept in the preferences, so the answer holds across launches.
    static bool IsChanged(const PropertyMap&);
};

void ConfigureAppsFlyerModule();

}  // namespace VelloranSDK::Module::AppsFlyer
