/*
 * Starts the AppLovin MAX mediation and, once it has answered, the ad sources that load and show
 * ads through it. An installer builds the mediator with a source for each enabled ad type and with
 * the custom adapters. Initialize passes log settings, consent and user id to the service before
 * it starts it with the ad units. The answer arrives in OnStarted, which creates the native
 * wrapper and, at the first success, initializes the sources. The sources report test names to the
 * mediator's AbTestHandler as their ads load.
 */
#include "sdk/ads/applovin/AppLovinMediator.h"

#include "engine/core/text/Text.h"
#include "platform/Service.h"
#include "platform/ads/IAudienceNetwork.h"
#include "platform/device/Device.h"
#include "sdk/ads/AdvertisingSettings.h"
#include "sdk/ads/applovin/AmazonAdsAdapter.h"
#include "sdk/ads/applovin/AppLovinBannerSource.h"
#include "sdk/ads/applovin/AppLovinFullScreenSource.h"
#include "sdk/ads/applovin/AppLovinHelper.h"
#include "sdk/analytics/areas/AbTestsAnalytics.h"
#include "sdk/analytics/areas/InAppPurchasesAnalytics.h"
#include "sdk/core/Velloran.h"
#include "sdk/core/abstraction/IConsentManager.h"
#include "sdk/core/device/AppUtility.h"
#include "sdk/core/utility/UserIdStorage.h"

namespace VelloranSDK::Module::AppLovin {

using Core::Velloran;
using Max = platform::Service<platform::IAppLovinMax>;

// One of the ad networks behind the mediation. It must be set up before the mediation starts.
class FacebookAdsAdapterWrapper {
    BINDABLE(FacebookAdsAdapterWrapper)
public:
    void SetDataProcessingOptions() {
        Velloran::Logger().LogInfo("Enable Facebook Audience Network LDU");
        Network().SetDataProcessingOptions({"LDU"}, 0, 0);
    }
    // The flag is set before the network is touched, so a repeated call returns without a second
    // start.
    void Initialize() {
        if (std::exchange(_isInitialized, true)) return;
        Velloran::Logger().LogInfo("Initializing Facebook Ads Adapter: " + Network().BuildVersion());
        Network().Initialize();
    }

private:
    static platform::IAudienceNetwork& Network() {
        return platform::Service<platform::IAudienceNetwork>::Get();
    }
    bool _isInitialized = false;
};

// Each ad unit keeps the first test name it gets. After "A", another "A" is ignored in silence,
// while "B" is logged as a warning and dropped. An empty name or "control" in any case means no
// test and isn't stored, so a real name can still follow.
void AppLovinAbTestHandler::SetAbTestInfoIfNeeded(const std::string& adUnitId, const std::string& testName) {
    if (testName.empty() || ToLower(testName) == "control") return;
    auto [known, isNew] = _tests.try_emplace(adUnitId, testName);
    if (!isNew) {
        if (known->second != testName)
            Velloran::Logger().LogWarning(
                "[AppLovin][AppLovinAbTestHandler] Trying to set a different value for AdUnitId: " +
                adUnitId + ". OldValue: " + known->second + ". New Value: " + testName);
        return;
    }
    if (_analytics) _analytics->SetAbProperties("AL", {{adUnitId + "_TestName", testName}});
}

// ---- The mediator
std::string AppLovinAdvertisingMediatorImplementor::MediationVersion() const {
    return Max::Get().Version();
}

// The cast turns a source that isn't full-screen into null, so Banner gives null even when a
// banner source exists.
AppLovinFullScreenSource* AppLovinAdvertisingMediatorImplementor::FullScreenSource(AdType type) const {
    for (auto& source : SupportedAdsModules)
        if (source->AdType() == type) return dynamic_cast<AppLovinFullScreenSource*>(source.get());
    return nullptr;
}

void AppLovinAdvertisingMediatorImplementor::Initialize(bool isTrackingEnabled) {
    IAdvertisingMediator::Initialize(isTrackingEnabled);
    for (auto& adapter : CustomAdapters) adapter->Initialize();
    auto& max = Max::Get();
    // Subscribed before max.Initialize below, so that an early answer isn't missed.
    max.Started.Add(this, &AppLovinAdvertisingMediatorImplementor::OnStarted);
    bool logs = Velloran::Settings().LoggingSettings.IsExternalSdkInfoLogEnabled();
    max.SetVerboseLogging(logs);
    if (!logs) max.SetExtraParameter("disable_all_logs", "true");
    PassConsent();
    // PassConsent only ever sends true, so a status that still requires consent changes nothing
    // here. Each update runs the check again.
    if (_consent)
        _consent->OnConsentStatusUpdate.Add(this, &AppLovinAdvertisingMediatorImplementor::PassConsent);
    max.SetDoNotSell(false);
    max.SetCreativeDebuggerEnabled(false);
    PassUserId();

    // These are the ids that the sources later read as their own ad unit. With rewarded enabled
    // under id "a", interstitial disabled and the banner's id empty, only "a" is passed on.
    std::vector<std::string> units;
    for (AdType type : {AdType::RewardedVideo, AdType::Interstitial, AdType::Banner}) {
        auto* module = AppLovinSdkSettings::Instance().GetAdModuleSettingsForAdType(type);
        bool isEnabled = Advertising::AdvertisingSettings::Instance().IsAdTypeEnabled(type);
        if (isEnabled && module && !module->AndroidModuleId.empty()) units.push_back(module->AndroidModuleId);
    }
    // Without the adapter the mediation still starts; the error is only logged.
    if (auto adapter = _facebook.Get()) {
        adapter->SetDataProcessingOptions();
        adapter->Initialize();
    } else {
        Velloran::Logger().LogError("Facebook Ads Adapter is missing");
    }
    max.Initialize(units);
    // Offline, a Warning is reported at once instead of leaving the caller to wait for the
    // service. The sources don't start here: OnStarted does that later and replaces _isInitialized
    // with the service's own answer.
    if (platform::Device::Reachability() != platform::Reachability::NotReachable) return;
    _isInitialized = true;  // the service keeps trying and reports again
    InvokeOnServiceInitialized(Core::InitializationStatus::Warning);
}

// Where the player must be asked for consent, the consent form informs the mediation itself. The mediation is
// told nothing while it is unknown whether the player must be asked.
void AppLovinAdvertisingMediatorImplementor::PassConsent() {
    if (!_consent || _consent->IsUserConsentNotRequired()) Max::Get().SetHasUserConsent(true);
}

void AppLovinAdvertisingMediatorImplementor::PassUserId() {
    auto apply = [](std::string id) {
        // An empty id is skipped, so clearing the custom id leaves the last one in place at the
        // mediation.
        if (id.empty()) return;
        Max::Get().SetUserId(id);
        Velloran::Logger().LogEvent("AppLovin", "UserIdChanged", id);
    };
    auto ids = Velloran::UserIdStorage();
    if (!ids) return;
    apply(ids->AdvertisingCustomId());
    // The same lambda handles later changes, so they too are logged and skipped when empty.
    ids->AdvertisingCustomIdChanged.Add(this, apply);
}

// May run more than once. After a failure it stays subscribed, so a later success can still start
// the sources; after the first success it unsubscribes.
void AppLovinAdvertisingMediatorImplementor::OnStarted(const platform::MaxConfiguration& configuration) {
    _isInitialized = configuration.IsSuccessfullyInitialized;
    // Must exist before the sources initialize: a full-screen source subscribes to the auto-close
    // event only if Native is already set.
    if (!Native) Native = std::make_shared<AdNativeWrapper>();
    InvokeOnServiceInitialized(_isInitialized ? Core::InitializationStatus::Success
                                              : Core::InitializationStatus::Failed);
    // The flag is exchanged only after a success, because || stops at the first true operand. A
    // failed answer therefore doesn't use up the single start.
    if (!_isInitialized || std::exchange(_areSourcesStarted, true)) return;
    Max::Get().Started.Remove(this, &AppLovinAdvertisingMediatorImplementor::OnStarted);
    for (auto& source : SupportedAdsModules) source->Initialize();
}

void AppLovinAdvertisingMediatorImplementor::ValidateIntegration() {
    // The flag is also true after an offline Initialize, before the service has answered.
    if (_isInitialized) Max::Get().ShowMediationDebugger();
    else Velloran::Logger().LogWarning("{0} is not initialized yet.", MediationName());
}

// ---- Installers
namespace {

// A disabled type gets no source, which is why FullScreenSource can return null. The source keeps
// a plain reference to the mediator, which owns it through SupportedAdsModules.
template <class Source>
void AddSource(AppLovinAdvertisingMediatorImplementor& mediator, AdType type) {
    if (Advertising::AdvertisingSettings::Instance().IsAdTypeEnabled(type))
        mediator.SupportedAdsModules.push_back(std::make_shared<Source>(mediator));
}

class AppLovinInstaller final : public Core::AbstractServiceInstaller {
public:
    const char* Name() const override { return "AppLovinInstaller"; }
    Core::InstallerPriority Priority() const override { return Core::InstallerPriority::AdvertisingService; }

protected:
    void Install() override {
        // When AppLovin is disabled nothing is bound, neither the helper nor the mediator.
        if (!Advertising::AdvertisingSettings::Instance().IsAppLovinEnabled) return;
        Locator().Bind<Core::IRemoteConfigSettingsApplier>().AddInstance(
            std::make_shared<RemoteConfigApplier>());
        Locator().Bind<IAppLovinHelper>().FromInstance(std::make_shared<IAppLovinHelper>());
        auto mediator = std::make_shared<AppLovinAdvertisingMediatorImplementor>();
        Locator().Bind<AppLovinAdvertisingMediatorImplementor>().FromInstance(mediator);
        AddSource<AppLovinRewardedSource>(*mediator, AdType::RewardedVideo);
        AddSource<AppLovinInterstitialSource>(*mediator, AdType::Interstitial);
        AddSource<AppLovinBannerSource>(*mediator, AdType::Banner);
        constexpr int kLeastApiLevel = 26;
        // Below this API level the adapter isn't added, so a source's first load doesn't wait for
        // its bid.
        if (Locator().Resolve<Core::AppUtility>()->ApiLevel() >= kLeastApiLevel)
            mediator->CustomAdapters.push_back(std::make_shared<AmazonAdsAdapter>());
    }
};

// Separate from AppLovinInstaller, so a game can use the mediation without this network. The
// mediator looks up the binding in Initialize and logs an error when it gets none.
class FacebookAdsAdapterInstaller final : public Core::AbstractServiceInstaller {
public:
    const char* Name() const override { return "FacebookAdsAdapterInstaller"; }
    Core::InstallerPriority Priority() const override { return Core::InstallerPriority::AdvertisingService; }

protected:
    void Install() override {
        Locator().Bind<FacebookAdsAdapterWrapper>().AsSingleton<FacebookAdsAdapterWrapper>();
    }
};

}  // namespace

void ConfigureAppLovinModule() {
    Velloran::ServiceLocator().AddInstaller(std::make_shared<AppLovinInstaller>());
}
void ConfigureFacebookAdsAdapter() {
    Velloran::ServiceLocator().AddInstaller(std::make_shared<FacebookAdsAdapterInstaller>());
}

}  // namespace VelloranSDK::Module::AppLovin
