/*
 * Connects the SDK to Orvento. OrventoService owns the outside object and forwards events and
 * settings to it; the adapters after it shape the events about the player, the game and ads, and
 * the installer binds them all to the one service. Initialize has to run before the first event is
 * sent, while the other forwarding methods do nothing until then. Ids are reported only when their
 * saved hash shows a change.
 */
#include "sdk/analytics/orvento/OrventoService.h"

#include "engine/storage/Preferences.h"
#include "sdk/analytics/AnalyticsInstaller.h"
#include "sdk/analytics/areas/ConversionAnalytics.h"
#include "sdk/analytics/areas/DeepLinkAnalytics.h"
#include "sdk/analytics/areas/InAppPurchasesAnalytics.h"
#include "sdk/analytics/areas/MediationAdsAnalytics.h"
#include "sdk/analytics/areas/RemoteConfigAnalytics.h"
#include "sdk/analytics/areas/ServiceResponseAnalytics.h"
#include "sdk/analytics/orvento/OrventoSettings.h"
#include "sdk/core/utility/CSharpUtility.h"

namespace VelloranSDK::Module::Analytics {

using Core::Velloran;

// ---- The service
void OrventoService::Initialize(bool isTrackingEnabled) {
    AbstractAnalyticsService::Initialize(isTrackingEnabled);
    Velloran::Logger().LogInfo("Initialize Orvento");
    auto& settings = OrventoSettings::Instance();
    _orvento = std::make_unique<OrventoSDK::Orvento>();
    // Log, server and privacy are set ahead of Init, so that Init finds them in place.
    _orvento->EnableLog(Velloran::Settings().LoggingSettings.IsExternalSdkInfoLogEnabled());
    _orvento->SetServer(settings.ServerName.Android);
    _orvento->SetPrivacyRestrictionCoppa(false);
    _orvento->Init(settings.ApiKey.Android);
    // Reported as soon as Init returns: there is no callback to wait for, unlike with Facebook and
    // Firebase.
    InvokeOnServiceInitialized(Core::InitializationStatus::Success);
}
void OrventoService::SendEventToService(const std::string& eventName, const PropertyMap& properties,
                                        bool force) {
    _orvento->SendEvent(eventName, properties);
    Velloran::Logger().LogEvent(ServiceName(), eventName, properties);
    // Has to follow SendEvent, or the forced event itself would not be part of the flush.
    if (force) ForceSendEvents();
}
void OrventoService::ForceSendEvents() {
    // Can be called at any time; before Initialize there is nothing to flush and nothing is
    // logged.
    if (!_orvento) return;
    _orvento->ForceSendEvents();
    Velloran::Logger().LogInfo(std::string(ServiceName()) + ": Force Send Events");
}
void OrventoService::SetAppsFlyerId(const std::string& id) {
    // Before Initialize the id is dropped and not kept for later. The same holds for the settings
    // below.
    if (_orvento) _orvento->SetAppsFlyerId(id);
}
void OrventoService::SetMinTimeBetweenSessionsMillis(int64_t time) {
    if (_orvento) _orvento->SetMinTimeBetweenSessionsMillis(time);
}
void OrventoService::SetAbProperties(const std::string& abbreviation, const PropertyMap& properties) {
    if (_orvento) _orvento->SetAbProperties(abbreviation, properties);
}
void OrventoService::RemoveAbProperties() {
    if (_orvento) _orvento->RemoveAbProperties();
}

namespace {

// ---- Events about the player
class OrventoUser final : public AbstractUserAnalytics {
public:
    explicit OrventoUser(OrventoService& service) : AbstractUserAnalytics(service), _service(service) {
        // Done in the constructor, before an id can reach SendId. Otherwise an id that was
        // reported long ago would find no hash under the new key and be sent as new.
        MigrateOldKeys();
    }
    // Turns off the "app_fg" event of the base, so Orvento gets no report of the time in the
    // background.
    void SendAppForeground() override {}
    void SendVelloranSdkInitialized(const Core::VelloranInitInfo&) override;
    void SendCmpClosed(const Core::ICmpInfo& info) override {
        _service.SendEvent("cmp_choice",
                           {{"num", info.Num},
                            {"tcf_string", info.TcfString},
                            {"addtl_consents", info.AdditionalConsents},
                            {"time", Core::CSharpUtility::ToStringInvariant(info.Time, 2, true)}},
                           true);
    }
    void SendAppsFlyerID(const std::string& id) override {
        // Passed on even when the event below is held back as unchanged, because the outside
        // object is created anew in each run.
        _service.SetAppsFlyerId(id);
        SendId(id, "AppsFlyerUserIdHash", "sdk_appsflyer_id", "appsflyer_device_id");
    }
    void SendFirebaseID(const std::string& id) override {
        SendId(id, "FirebaseUserIdHash", "sdk_fbs_app_instance_id", "app_instance_id");
    }

protected:
    // Part of the saved keys: another prefix would make each known id look new once.
    const char* SaveKeyPrefix() const override { return "Orvento"; }

private:
    void SendId(const std::string& id, const char* saveKey, const std::string& event, const char* parameter) {
        DataStatus status = CheckDataForChanges(id, saveKey);
        if (status == DataStatus::NoChanges) return;
        // A first Firebase id goes out as "sdk_fbs_app_instance_id", a different one later as
        // "sdk_fbs_app_instance_id_changed". Both carry the id itself under "app_instance_id";
        // only its hash is saved.
        _service.SendEvent(status == DataStatus::New ? event : event + "_changed", {{parameter, id}}, true);
    }
    // Earlier versions kept the hashes under other keys.
    void MigrateOldKeys() const {
        constexpr const char* kDone = "Velloran.Orvento.OldIdKeysMigrated";
        // The copying is done once for an installation. The mark is set even when no old key was
        // found, so a fresh installation doesn't look again either.
        if (Preferences::Has(kDone)) return;
        // The hashes are copied as they are and the old keys stay. GetPrefsKey calls the virtual
        // SaveKeyPrefix during construction; this works because OrventoUser's own constructor body
        // is running, so the call gets "Orvento".
        for (auto [old, now] : {std::pair("appsFlyerUserId", "AppsFlyerUserIdHash"),
                                std::pair("firebaseUserId", "FirebaseUserIdHash")})
            if (Preferences::Has(old)) Preferences::SetInt(GetPrefsKey(now), Preferences::GetInt(old));
        // Set after the copies, so a run that breaks off before this point tries again next time.
        Preferences::SetInt(kDone, 1);
        Preferences::Flush();
    }
    // The same object as _analytics in the base, kept under its own type because SetAppsFlyerId is
    // not reached through IAnalytics here.
    OrventoService& _service;
};

// Reports how long the start took, as a whole and for each module, and gives the times a second
// time without the waits for the player. Modules go into a nested map under their names.
void OrventoUser::SendVelloranSdkInitialized(const Core::VelloranInitInfo& info) {
    PropertyMap properties{{"time_since_startup", info.TimeSinceStartup}, {"sdk_init_time", info.InitTime}};
    PropertyMap modules;
    float waitedForPlayer = 0;
    for (auto& [type, module] : info.ModuleInfos) {
        PropertyMap times;
        for (auto& record : module.Records) times.Add(record.Name, record.Time);
        times.Add("init_time", module.InitTime);
        // A module that didn't wait gets no second time, as it would equal init_time. One that
        // took 5 seconds, 3 of them waiting, sends init_time 5 and init_time_no_user 2.
        if (float waited = module.UserDependentTime(); waited > 0) {
            times.Add("init_time_no_user", module.InitTime - waited);
            waitedForPlayer += waited;
        }
        modules.Add(module.Name, times);
    }
    // Takes off the waits of all modules together: a start of 8 seconds with waits of 3 and 1
    // gives 4. Without a wait the key is left out.
    if (waitedForPlayer > 0) properties.Add("sdk_init_time_no_user", info.InitTime - waitedForPlayer);
    if (!modules.Empty()) properties.Add("modules_info", modules);
    _service.SendEvent("vl_sdk_init", properties, true);
}

// ---- Events about the game
class OrvixGameEventsAnalytics final : public AbstractGameEventsAnalytics {
    BINDABLE(OrvixGameEventsAnalytics, IGameEventsAnalytics)
public:
    using AbstractGameEventsAnalytics::AbstractGameEventsAnalytics;

    void NotifyLevelStart(int level, const std::string& id, PropertyMap& data) override {
        PropertyMap properties = CreateLevelProperties(level, id, data);
        // The base works on the local map and not on data, so what it adds there stays out of the
        // caller's map. Completed levels are handled the same way.
        AbstractGameEventsAnalytics::NotifyLevelStart(level, id, properties);
    }
    void NotifyLevelCompleted(int level, const std::string& id, bool completed, PropertyMap& data) override {
        PropertyMap properties = CreateLevelProperties(level, id, data);
        AbstractGameEventsAnalytics::NotifyLevelCompleted(level, id, completed, properties);
    }
    void NotifyLevelContinue(int level, const std::string& id, PropertyMap& data) override {
        // Sends the event itself, without the call to the base that start and completion end in.
        _analytics.SendEvent(_constants.LevelContinueEventName, CreateLevelProperties(level, id, data));
    }
    void SendScreenShow(const std::string& screen, std::optional<int> level, PropertyMap& data) override {
        SendScreen("SendScreenShow", _constants.ScreenShowEventName, {{_constants.ScreenParameter, screen}},
                   screen, level, data);
    }
    void SendScreenAction(const std::string& screen, const std::string& action, std::optional<int> level,
                          PropertyMap& data) override {
        SendScreen("SendScreenAction", _constants.ScreenActionEventName,
                   {{_constants.ScreenParameter, screen}, {_constants.ActionParameter, action}}, screen,
                   level, data);
    }

protected:
    const char* ClassName() const override { return TypeName; }
    bool IgnoreLastNotifiedLevelCompleteValue() const override { return true; }
    bool IsSendFailedLevelEventsEnabled() const override { return true; }

private:
    // The method name is used only in the warning. The properties are taken by value because they
    // are completed here before they are sent.
    void SendScreen(const char* method, const std::string& event, PropertyMap properties,
                    const std::string& screen, std::optional<int> level, const PropertyMap& data) {
        // These three screens belong to a level. If the level is missing the warning is logged,
        // but the event still goes out, without a level number.
        bool needsLevel = screen == "game" || screen == "win" || screen == "lose";
        if (needsLevel && !level)
            Velloran::Logger().LogWarning(std::string(method) + ": Please pass level argument for " + screen +
                                          " screen!");
        properties.Merge(data);
        // Set after the merge, so the argument has the last word over a level number that the
        // caller put into data.
        if (level) properties.Set(_constants.LevelNumberParameter, *level);
        _analytics.SendEvent(event, properties);
    }
};

// ---- Events about ads that the other services don't report
class OrventoAds final : public AbstractMediationAdsAnalyticsWithCounters {
public:
    OrventoAds(AdType type, IGameEventsAnalyticsService& game, IAnalytics& analytics)
        : AbstractMediationAdsAnalyticsWithCounters(type, game, analytics), _type(type) {}
    // The empty bodies of these four also keep the base's own handling of the events from running.
    void SendAdClicked(AdParams) override {}
    void SendAdClosed(AdParams) override {}
    void SendAdShow(AdParams) override {}
    void SendAdFullyWatched(AdParams) override {}
    void SendAdLoaded(AdParams params) override {
        // Loads are left out for banners, and the need for an ad is left out for rewarded videos
        // below. Interstitials report both.
        if (_type != AdType::Banner) AbstractMediationAdsAnalyticsWithCounters::SendAdLoaded(params);
    }
    void SendAdNeeded(AdParams params) override {
        if (_type != AdType::RewardedVideo) AbstractMediationAdsAnalyticsWithCounters::SendAdNeeded(params);
    }
    void SendAdTryDestroy(AdParams params) override { SendDestroy("try_destroy", params); }
    void SendAdDestroy(AdParams params) override { SendDestroy("destroy", params); }
    void SendAdDestroyFailed(AdParams params) override { SendDestroy("destroy_error", params, true); }

private:
    void SendDestroy(const char* action, AdParams params, bool failed = false) {
        // Ends all three destroy reports for banners, before any parameters are built.
        if (_type == AdType::Banner) return;
        PropertyMap properties = CreateParameters(params, false, true, true);
        properties.Set("num", params.ShowInSessionCount);
        // Left out when it is empty, while creative_id is set even if it is blank.
        if (!params.AdUnitId.empty()) properties.Set("adUnitId", params.AdUnitId);
        properties.Set("creative_id", params.CreativeId);
        properties.Set("revenue", params.Revenue);
        if (failed) {
            properties.Set("errcode", params.ErrorCode);
            properties.Set("errtext", params.ErrorMessage);
        }
        Send(action, properties);
    }
    AdType _type;
};

// Reports that the mediation starts or has failed, but not that it is ready.
class OrventoMediationInit final : public AbstractMediationInitializationAnalytics {
public:
    using AbstractMediationInitializationAnalytics::AbstractMediationInitializationAnalytics;
    void SendMediationInitSuccess(const std::string&, const std::string&) override {}
};

// Binds the adapters that feed Orvento. They are given *Service, and those that keep it as a plain
// reference need the service to outlive them.
class OrventoInstaller final : public AbstractAnalyticsInstaller<OrventoService> {
public:
    OrventoInstaller() : AbstractAnalyticsInstaller(&AnalyticsSettings::IsOrventoEnabled) {}
    const char* Name() const override { return "OrventoInstaller"; }

protected:
    // The service itself is bound here and not an adapter, since it takes the A/B properties
    // directly.
    void InstallAbTestsAnalytics() override { Locator().Bind<IAbTestsAnalytics>().AddInstance(Service); }
    void InstallAnalyticsMediationAds(IMediationAnalyticsService& ads) override {
        ads.AddMediationInitializationAnalytics(std::make_shared<OrventoMediationInit>(*Service));
        // The result is used without a check for null, so the game events service has to be bound
        // before ads are installed.
        auto game = Locator().Resolve<IGameEventsAnalyticsService>();
        // Each type gets an adapter of its own, because OrventoAds decides by its stored type what
        // to leave out.
        for (AdType type : {AdType::Banner, AdType::Interstitial, AdType::RewardedVideo})
            InstallAds(ads, std::make_shared<OrventoAds>(type, *game, *Service), type);
    }
    void InstallAnalyticsUser(IUserAnalyticsService&) override {
        // One object is bound under two types, because the user service looks up app events and
        // ids separately. Two objects would each have their own state.
        auto user = std::make_shared<OrventoUser>(*Service);
        Locator().Bind<IUserAnalytics>().AddInstance(user);
        Locator().Bind<IUserIdAnalytics>().AddInstance(user);
        // The common class is enough here: Orvento changes nothing about conversions, so no
        // subclass is needed. The same goes for health, service responses, purchases and remote
        // configs below.
        Locator().Bind<IConversionAnalytics>().AddInstance(
            std::make_shared<AbstractConversionAnalytics>(*Service));
    }
    void InstallApplicationHealthAnalytics(IApplicationHealthAnalyticsService& health) override {
        health.Add(std::make_shared<AbstractApplicationHealthAnalytics>(*Service));
    }
    void InstallServiceResponseAnalytics() override {
        Locator().Bind<IServiceResponseAnalytics>().AddInstance(
            std::make_shared<AbstractServicesResponseAnalytics>(*Service));
    }
    void InstallDeepLinkAnalytics() override {
        // Whatever its name suggests, this adapter is given Orvento's service to report to.
        Locator().Bind<IDeepLinkAnalytics>().AddInstance(std::make_shared<AppsFlyerLinkAnalytics>(*Service));
    }
    void InstallGameEventsAnalytics(IGameEventsAnalyticsService& game) override {
        AddGameEvents<OrvixGameEventsAnalytics>(game);
    }
    void InstallIAPAnalytics() override {
        Locator().Bind<IInAppPurchasesAnalytics>().AddInstance(
            std::make_shared<AbstractInAppPurchasesAnalytics>(*Service));
    }
    void InstallRemotesAnalytics() override {
        Locator().Bind<IRemoteConfigAnalytics>().AddInstance(
            std::make_shared<AbstractRemoteConfigAnalytics>(*Service));
    }
};

}  // namespace

// Only registers the installer. The outside object is not created until OrventoService::Initialize
// runs.
void ConfigureOrventoModule() {
    Velloran::ServiceLocator().AddInstaller(std::make_shared<OrventoInstaller>());
}

}  // namespace VelloranSDK::Module::Analytics
