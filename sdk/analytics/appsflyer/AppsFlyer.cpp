/*
 * Connects the SDK to AppsFlyer in two stages: PreInitialize wires up links, listener and consent
 * while the installers run, and Initialize starts the service later. Adapters then report levels,
 * watched ads, revenue and cross-promotion. Levels and rewarded ads are told in two ways, with the
 * number in the event's name and with the number as a property. Answers come back through
 * AppsFlyerEvents, where AppsFlyerConversionSource passes on the install's data if it has changed.
 */
#include "sdk/analytics/appsflyer/AppsFlyer.h"

#include "engine/core/text/Text.h"
#include "engine/storage/Preferences.h"
#include "platform/Service.h"
#include "sdk/analytics/AnalyticsInstaller.h"
#include "sdk/analytics/AnalyticsManager.h"
#include "sdk/analytics/appsflyer/AppsFlyerCrossPromo.h"
#include "sdk/analytics/appsflyer/AppsFlyerEvents.h"
#include "sdk/analytics/areas/ServiceResponseAnalytics.h"
#include "sdk/core/running/CoroutineRunner.h"
#include "sdk/core/utility/SaveUtility.h"

namespace VelloranSDK::Module::AppsFlyer {

using namespace Analytics;
using Core::Velloran;

static platform::IAppsFlyer& Outside() {
    return platform::Service<platform::IAppsFlyer>::Get();
}
// Writes to the SDK's own log only; sending goes through Outside().
static void LogEvent(const std::string& text, const PropertyMap& properties = {}) {
    Velloran::Logger().LogEvent("AppsFlyer", text, properties);
}

DESCRIBE(AppsFlyerSettings) {
    FIELDS(DevKey, IosAppId, PurchaseConnectorEnable, ClickLinkHost);
}
// The first three fields are inherited from AnalyticsConstantsSettings.
DESCRIBE(AppsFlyerAnalyticsOverridesSettings) {
    FIELDS(GameEventSettings, InterstitialEventSettings, RewardedEventSettings, NewGameEventSettings,
           NewRewardedEventSettings);
}

// ---- The service
void AppsFlyerAnalyticsService::PreInitialize() {
    Velloran::Logger().LogInfo("[AppsFlyer] PreInitialize AppsFlyer");
    auto& settings = AppsFlyerSettings::Instance();
    Outside().SetDebug(Velloran::Settings().LoggingSettings.IsExternalSdkInfoLogEnabled());
    // Links are wired up before Init, so that a link or install data arriving soon after it finds
    // its handlers in place.
    if (auto links = _links.Get()) {
        links->Initialise();
        AppsFlyerEvents::SetDeepLinkService(links.get());
    }
    _listener = &AppsFlyerListener::CreateListener();
    _listener->RequestResponseReceived.Add(this, [this](ServiceResponseData data) {
        // A response is dropped when no service for responses is bound.
        if (_responses) _responses->SendResponseFromService(data);
    });
    Outside().Init(settings.DevKey.Android, settings.IosAppId);
    AppsFlyerEvents::SetAppsFlyerListener(_listener.Get());
    // The connector also has two stages: Init here and Start in Initialize, both behind the same
    // setting.
    if (settings.IsPurchaseConnectorEnabled()) _connector.Init();
    AppsFlyerEvents::InvokeInitCalled();
    // With a consent manager bound, AppsFlyer collects the player's choices in the TCF form;
    // without one, the player is declared not subject to GDPR. Either must be settled before
    // Start, so that the first data sent already follows it.
    if (_consent) Outside().EnableTcfDataCollection(true);
    else Outside().SetConsentNotSubjectToGdpr();
}

void AppsFlyerAnalyticsService::Initialize(bool isTrackingEnabled) {
    AbstractAnalyticsService::Initialize(isTrackingEnabled);
    Velloran::Logger().LogInfo("[AppsFlyer] Initialize AppsFlyer (StartSdk)");
    // Puts the listener's object under the SDK's scene object. If the manager, its scene object or
    // the listener is missing, the listener stays where it is.
    auto manager = _manager.Get();
    if (manager && manager->ParentSceneObject && _listener)
        _listener->Obj().SetParent(manager->ParentSceneObject.Get());
    // Relies on the Init call in PreInitialize, which must have run before.
    Outside().Start();
    if (AppsFlyerSettings::Instance().IsPurchaseConnectorEnabled()) _connector.Start();
    AppsFlyerEvents::InvokeStartCalled();
    // Raised after Start, so those who wait for it can count on a started service.
    InvokeOnServiceInitialized(Core::InitializationStatus::Success);
    _runner->Run(WatchAppsFlyerId());
}

// Copies the id into the user info at once and then every 30 seconds of real time, so an id that
// appears or changes later is picked up as well. The loop has no end of its own; without a
// UserInfo it isn't entered.
Routine AppsFlyerAnalyticsService::WatchAppsFlyerId() {
    auto user = _user.Get();
    if (!user) co_return;
    for (;;) {
        user->SetAppsFlyerID(GetUserId());
        co_await RealSeconds{30};
    }
}

std::string AppsFlyerAnalyticsService::GetUserId() const {
    return Outside().GetAppsFlyerId();
}
void AppsFlyerAnalyticsService::SendAdRevenue(const AdRevenueData& data, const platform::TextPairs& pairs) {
    Outside().LogAdRevenue(data.MonetizationNetwork, data.MediationNetwork, data.CurrencyIso4217Code,
                           data.EventRevenue, pairs);
}
void AppsFlyerAnalyticsService::SendEventToService(const std::string& eventName,
                                                   const PropertyMap& properties, bool) {
    // The platform takes pairs of text, so every value is converted with Text(). The second map
    // holds the same texts for the log. The unnamed last parameter is `force`, which changes
    // nothing for this service.
    platform::TextPairs texts;
    PropertyMap converted;
    for (auto& [key, value] : properties) {
        texts.emplace_back(key, value.Text());
        converted.Add(key, value.Text());
    }
    Outside().SendEvent(eventName, texts);
    LogEvent(eventName, converted);
}

// ---- Conversion data
static constexpr const char* ConversionHashKey = "VelloranSDK.AppsFlyer.ConversionHash";

// Subscribes on construction, so conversion data raised before this object exists is missed.
AppsFlyerConversionSource::AppsFlyerConversionSource() {
    AppsFlyerEvents::ConversionDataSuccess.Add(this, &AppsFlyerConversionSource::OnConversionData);
}
void AppsFlyerConversionSource::OnConversionData(const PropertyMap& data) {
    std::vector<PropertyMap::Entry> entries;
    for (auto& entry : data)
        if (ToLower(entry.Key) != "idfa" && ToLower(entry.Key) != "advertising_id") entries.push_back(entry);
    // The order of the two tests matters: IsChanged also saves the new hash, so it mustn't run
    // when there is nothing to forward. It gets the full data, so a new advertising id counts as a
    // change although the id itself is held back.
    if (entries.empty() || !IsChanged(data)) return;
    // Sorts without regard to case, so "af_status" comes before "Campaign", which plain byte order
    // would reverse. Keys that differ only in case keep the order in which they came.
    std::stable_sort(entries.begin(), entries.end(),
                     [](auto& a, auto& b) { return ToLower(a.Key) < ToLower(b.Key); });
    PropertyMap forwarded;
    for (auto& [key, value] : entries) forwarded.Add(key, value);
    OnConversionDataReceived.Raise(this, forwarded);
}
// Not a plain question: a true answer has already stored the hash, so asking again with the same
// data gives false.
bool AppsFlyerConversionSource::IsChanged(const PropertyMap& data) {
    std::string text;
    // This flag is true at the first launch and false afterwards, so including it would make
    // unchanged install data look new.
    for (auto& [key, value] : data)
        if (ToLower(key) != "is_first_launch") text += "[" + key + ", " + value.Text() + "]";
    if (Core::SaveUtility::IsSaved(ConversionHashKey, text)) return false;
    Core::SaveUtility::SaveHash(ConversionHashKey, text);
    // Written out at once, so the stored hash doesn't depend on a later save.
    Preferences::Flush();
    return true;
}

namespace {

// ---- Levels: some with their number in the name, and each with its number as a property
class AppsFlyerGameEventsAnalytics final
    : public NumberedGameEventsAnalytics<AppsFlyerAnalyticsOverridesSettings> {
    BINDABLE(AppsFlyerGameEventsAnalytics, IGameEventsAnalytics)
public:
    using NumberedGameEventsAnalytics::NumberedGameEventsAnalytics;

protected:
    const char* ClassName() const override { return TypeName; }
};
class AppsFlyerNewGameEventsAnalytics final : public AbstractGameEventsAnalytics {
    BINDABLE(AppsFlyerNewGameEventsAnalytics, IGameEventsAnalytics)
public:
    AppsFlyerNewGameEventsAnalytics(IGameEventsAnalyticsService& game, IAnalytics& analytics)
        : AbstractGameEventsAnalytics(
              game, analytics, {},
              AppsFlyerAnalyticsOverridesSettings::Instance().CurrentNewGameEventSettings()) {}
    // A level start isn't reported here either.
    void NotifyLevelStart(int, const std::string&, PropertyMap&) override {}
    void NotifyLevelCompleted(int level, const std::string& id, bool completed, PropertyMap& data) override {
        data.Set("af_level", level);  // the services after this one see it too
        AbstractGameEventsAnalytics::NotifyLevelCompleted(level, id, completed, data);
    }

protected:
    const char* ClassName() const override { return TypeName; }
    bool IgnoreLastNotifiedLevelCompleteValue() const override { return true; }
    bool IsSendFailedLevelEventsEnabled() const override { return false; }
    // One name for all levels. Level 5 gives "af_level_achieved" with af_level 5, while the
    // numbered class above gives "af_level_achieved5", each if its own rule passes.
    std::string GetLevelCompleteEventName(int, bool) const override { return "af_level_achieved"; }
};

// ---- Ads
class AppsFlyerMediationAdsAnalytics final
    : public AbstractMediationAdsAnalytics<AppsFlyerAnalyticsOverridesSettings> {
public:
    using AbstractMediationAdsAnalytics::AbstractMediationAdsAnalytics;
    // Revenue goes straight to the platform and not through SendEvent, so no rule on counts holds
    // it back.
    void SendAdImpressionReceived(AdParams params) override {
        constexpr uint64_t kApplovinMax = 3, kCustom = 13;
        bool isMax = params.MediationName == "AppLovin";
        // An unknown mediation is logged as an error but its revenue is still reported, as custom.
        // So "AppLovin" gives 3, "Editor" gives 13, and any other name gives 13 plus the error.
        if (!isMax && params.MediationName != "Editor")
            Velloran::Logger().LogError("Not supported mediation: " + params.MediationName + ".");
        LogEvent(Format("Revenue: Format: {0}, Mediation: {1}, AdNetwork: {2}, Revenue: {3}",
                        params.AdTypeName(), params.MediationName, params.AdNetworkName, params.Revenue));
        // The currency is fixed, so params.Revenue has to be in US dollars.
        Outside().LogAdRevenue(params.AdNetworkName, isMax ? kApplovinMax : kCustom, "USD", params.Revenue,
                               {});
    }

protected:
    const char* ClassName() const override { return "AppsFlyerMediationAdsAnalytics"; }
};
class AppsFlyerNewRewardedAdsAnalytics final : public IMediationAdsAnalytics {
public:
    explicit AppsFlyerNewRewardedAdsAnalytics(IAnalytics& analytics) : _analytics(analytics) {}
    void SendAdFullyWatched(AdParams params) override {
        int count = params.ShowInLifetimeCount;
        bool counts =
            AppsFlyerAnalyticsOverridesSettings::Instance().CurrentNewRewardEventSettings().Passes(count);
        // The fifth rewarded ad gives "af_ad_reward" with af_rewarded_count 5, if the rule passes
        // 5. Other types are passed over without a warning.
        if (params.AdType == AdType::RewardedVideo && counts)
            _analytics.SendEvent("af_ad_reward", {{"af_rewarded_count", count}});
    }

private:
    IAnalytics& _analytics;
};

class AppsFlyerInstaller final : public AbstractAnalyticsInstaller<AppsFlyerAnalyticsService> {
public:
    const char* Name() const override { return "AppsFlyerInstaller"; }
    // The link service is bound on construction, ahead of Install, so it is there when
    // PreInitialize looks for it.
    AppsFlyerInstaller() : AbstractAnalyticsInstaller(&AnalyticsSettings::IsAppsFlyerEnabled) {
        Velloran::ServiceLocator().Bind<AppsFlyerDeepLinkService>().FromInstance(
            std::make_shared<AppsFlyerDeepLinkService>());
    }

protected:
    void Install() override {
        AbstractAnalyticsInstaller::Install();
        // Must follow the base class's Install, after which Service is either set or null. With
        // null, AppsFlyer isn't set up at all.
        if (Service) Service->PreInitialize();
    }
    void InstallAnalyticsUser(IUserAnalyticsService& user) override {
        user.RegisterConversionSource(std::make_shared<AppsFlyerConversionSource>());
    }
    // Both are added, so one finished level can give two events, each under its own rule.
    void InstallGameEventsAnalytics(IGameEventsAnalyticsService& game) override {
        AddGameEvents<AppsFlyerGameEventsAnalytics>(game);
        AddGameEvents<AppsFlyerNewGameEventsAnalytics>(game);
    }
    void InstallAnalyticsMediationAds(IMediationAnalyticsService& ads) override {
        // One object serves three types, because it reads the type from the parameters. Banners
        // are here for their revenue. A rewarded ad also reaches the second adapter below, so a
        // watched one can give two events.
        auto all = std::make_shared<AppsFlyerMediationAdsAnalytics>(*Service);
        for (AdType type : {AdType::Banner, AdType::Interstitial, AdType::RewardedVideo})
            ads.AddAnalyticsAds(all, type);
        ads.AddAnalyticsAds(std::make_shared<AppsFlyerNewRewardedAdsAnalytics>(*Service),
                            AdType::RewardedVideo);
    }
    void InstallIAPAnalytics() override {
        Locator().Bind<IInAppPurchasesAnalytics>().AddInstance(
            std::make_shared<AppsFlyerInAppPurchasesAnalytics>());
    }
    void InstallAnalyticsCrossPromoAds(ICrossPromoAnalyticsService& ads) override {
        InstallCrossPromo(Locator(), ads);
    }
};

}  // namespace

void ConfigureAppsFlyerModule() {
    Velloran::ServiceLocator().AddInstaller(std::make_shared<AppsFlyerInstaller>());
}

}  // namespace VelloranSDK::Module::AppsFlyer
