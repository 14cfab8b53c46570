/*
 * Reports the game's levels, ads, purchases and deep links to AppMetrica.
 * ConfigureAppMetricaModule adds an installer, which gives the service to small adapters, one or
 * more for each area. An adapter turns what happened into a named event, and SendEventToService
 * writes the properties as JSON and hands them to the platform. AppMetrica gathers events in a
 * buffer, so the adapters for levels and ads empty it themselves after the moments that matter.
 */
#include "sdk/analytics/appmetrica/AppMetrica.h"

#include "platform/Service.h"
#include "platform/analytics/IAppMetrica.h"
#include "sdk/analytics/AnalyticsInstaller.h"
#include "sdk/analytics/areas/DeepLinkAnalytics.h"
#include "sdk/analytics/areas/MediationAdsAnalytics.h"
#include "sdk/core/utility/JsonUtility.h"

namespace VelloranSDK::Module::Analytics {

using Core::Velloran;
using Outside = platform::Service<platform::IAppMetrica>;

DESCRIBE(AppMetricaSettings) {
    FIELDS(ApiKey, IsAdRevenueSendingEnabled, PurchaseEventsMask);
}

void AppMetricaAnalyticsService::Initialize(bool isTrackingEnabled) {
    AbstractAnalyticsService::Initialize(isTrackingEnabled);
    Velloran::Logger().LogInfo("Initialize AppMetrica");
    // The platform call needs the key from the asset. AppMetrica's own logging follows the SDK's
    // setting for outside services.
    Outside::Get().Activate(AppMetricaSettings::Instance().ApiKey,
                            Velloran::Settings().LoggingSettings.IsExternalSdkInfoLogEnabled());
    // Comes after Activate, so whoever waits for this signal finds AppMetrica already activated.
    InvokeOnServiceInitialized(Core::InitializationStatus::Success);
}
void AppMetricaAnalyticsService::SendEventToService(const std::string& eventName,
                                                    const PropertyMap& properties, bool force) {
    // Serialised once, so the log line below shows the same text that was reported.
    std::string json = properties.Empty() ? "" : Core::JsonUtility::Serialize(properties);
    Outside::Get().ReportEvent(eventName, json);
    Velloran::Logger().LogEvent(ServiceName(), eventName, json);
    // Must follow ReportEvent, or the forced event itself would stay behind in the buffer.
    if (force) ForceSendEvents();
}
// Needs no service object, because the platform is reached through Outside. This lets the adapters
// below call it although they hold only an IAnalytics.
void AppMetricaAnalyticsService::ForceSendEvents() {
    Velloran::Logger().LogInfo("AppMetrica ForceSendEvents");
    Outside::Get().SendEventsBuffer();
}

namespace {

class AppMetricaGameEventsAnalytics final : public AbstractGameEventsAnalytics {
    BINDABLE(AppMetricaGameEventsAnalytics, IGameEventsAnalytics)
public:
    using AbstractGameEventsAnalytics::AbstractGameEventsAnalytics;
    void NotifyLevelStart(int level, const std::string& id, PropertyMap& data) override {
        // The base class gets this new map in place of the caller's, so whatever it sets on its
        // PropertyMap& stays local.
        PropertyMap properties = CreateLevelProperties(level, id, data);
        AbstractGameEventsAnalytics::NotifyLevelStart(level, id, properties);
        AppMetricaAnalyticsService::ForceSendEvents();
    }
    void NotifyLevelCompleted(int level, const std::string& id, bool completed, PropertyMap& data) override {
        PropertyMap properties = CreateLevelProperties(level, id, data);
        AbstractGameEventsAnalytics::NotifyLevelCompleted(level, id, completed, properties);
        // Runs whether or not the base class chose to send something for this level.
        AppMetricaAnalyticsService::ForceSendEvents();
    }
    void NotifyLevelContinue(int level, const std::string& id, PropertyMap& data) override {
        // Goes past the base class, so no rule on levels is asked here. The final true is `force`,
        // which makes SendEventToService empty the buffer; no separate call is needed.
        _analytics.SendEvent(_constants.LevelContinueEventName, CreateLevelProperties(level, id, data), true);
    }

protected:
    const char* ClassName() const override { return TypeName; }
    bool IgnoreLastNotifiedLevelCompleteValue() const override { return true; }
    // Failed levels are wanted here, while the AppsFlyer adapters answer false.
    bool IsSendFailedLevelEventsEnabled() const override { return true; }
};

// Only attempts, impressions and automatic closes.
class AppMetricaMediationAdsAnalytics final : public AbstractMediationAdsAnalyticsWithCounters {
public:
    using AbstractMediationAdsAnalyticsWithCounters::AbstractMediationAdsAnalyticsWithCounters;
    // The empty bodies keep these steps from AppMetrica by replacing what the base class does for
    // them. Removing one would bring the inherited behaviour back.
    void SendAdRequested(AdParams) override {}
    void SendAdLoaded(AdParams) override {}
    void SendAdLoadFailed(AdParams) override {}
    void SendAdNeeded(AdParams) override {}
    void SendAdShow(AdParams) override {}
    void SendAdShowFailed(AdParams) override {}
    void SendAdClicked(AdParams) override {}
    void SendAdClosed(AdParams) override {}
    void SendAdFullyWatched(AdParams) override {}
    void SendAdTryShow(AdParams params) override {
        // The base class goes first, so that what it reports is already in the buffer when that is
        // emptied.
        AbstractMediationAdsAnalyticsWithCounters::SendAdTryShow(params);
        AppMetricaAnalyticsService::ForceSendEvents();
    }
    void SendAdImpressionReceived(AdParams params) override {
        AbstractMediationAdsAnalyticsWithCounters::SendAdImpressionReceived(params);
        AppMetricaAnalyticsService::ForceSendEvents();
    }
};

class AppMetricaPurchasesInAppPurchasesAnalytics final : public AbstractInAppPurchasesAnalytics {
public:
    // The event names are fixed here, but the mask comes from the asset and is read once, when the
    // installer builds this object.
    explicit AppMetricaPurchasesInAppPurchasesAnalytics(IAnalytics& analytics)
        : AbstractInAppPurchasesAnalytics(analytics,
                                          {.PurchaseInitEventName = "purchase_click",
                                           .PurchaseSucceedEventName = "purchase_success",
                                           .PurchaseErrorEventName = "purchase_failed"},
                                          AppMetricaSettings::Instance().PurchaseEventsMask) {}
    // Showing the store or an offer isn't reported to AppMetrica.
    void LogStoreShow() override {}
    void LogOfferShow(const std::string&, const std::string&, const std::string&) override {}
};

class AppMetricaInstaller final : public AbstractAnalyticsInstaller<AppMetricaAnalyticsService> {
public:
    AppMetricaInstaller() : AbstractAnalyticsInstaller(&AnalyticsSettings::IsAppMetricaEnabled) {}
    const char* Name() const override { return "AppMetricaInstaller"; }

protected:
    void InstallAnalyticsMediationAds(IMediationAnalyticsService& ads) override {
        // The game events service must be bound before ads are installed, as it is dereferenced
        // below.
        auto game = Locator().Resolve<IGameEventsAnalyticsService>();
        // Each type gets its own object, since the adapter is built for one type. Banners are left
        // out, so AppMetrica hears nothing of them from here.
        for (AdType type : {AdType::Interstitial, AdType::RewardedVideo})
            InstallAds(ads, std::make_shared<AppMetricaMediationAdsAnalytics>(type, *game, *Service), type);
    }
    void InstallGameEventsAnalytics(IGameEventsAnalyticsService& game) override {
        AddGameEvents<AppMetricaGameEventsAnalytics>(game);
    }
    void InstallIAPAnalytics() override {
        Locator().Bind<IInAppPurchasesAnalytics>().AddInstance(
            std::make_shared<AppMetricaPurchasesInAppPurchasesAnalytics>(*Service));
    }
    void InstallDeepLinkAnalytics() override {
        // Whatever the class is called, it is given the AppMetrica service, so its events go
        // there.
        Locator().Bind<IDeepLinkAnalytics>().AddInstance(std::make_shared<AppsFlyerLinkAnalytics>(*Service));
    }
};

}  // namespace

// Only adds the installer; Activate waits for AppMetricaAnalyticsService::Initialize.
void ConfigureAppMetricaModule() {
    Velloran::ServiceLocator().AddInstaller(std::make_shared<AppMetricaInstaller>());
}

}  // namespace VelloranSDK::Module::Analytics
