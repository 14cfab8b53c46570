/*
 * Sets up the SDK's modules one after another and puts off two of them until a scene has loaded.
 * ConfigureModules sends each step through Run, which logs an exception and returns normally, and
 * then registers AfterFirstScene for the rest. The deep-link service is the one object built here;
 * the others come from their modules' own functions.
 */
#include "sdk/LoadHooks.h"

#include "engine/content/Scenes.h"
#include "sdk/ads/AdvertisingModule.h"
#include "sdk/ads/applovin/AppLovinMediator.h"
#include "sdk/analytics/AnalyticsManager.h"
#include "sdk/analytics/appmetrica/AppMetrica.h"
#include "sdk/analytics/appsflyer/AppsFlyer.h"
#include "sdk/analytics/facebook/Facebook.h"
#include "sdk/analytics/firebase/Firebase.h"
#include "sdk/analytics/orvento/OrventoService.h"
#include "sdk/core/Velloran.h"
#include "sdk/core/deeplinks/DeepLinkService.h"
#include "sdk/diagnostics/AnrChecker.h"
#include "sdk/privacy/PrivacyPolicy.h"
#include "sdk/remoteconfig/RemoteConfigModule.h"
#include "sdk/web/InAppWebPresenter.h"

namespace VelloranSDK {

using namespace Module;

// A module that fails here is missing later; the others go on.
static void Run(const char* name, void (*hook)()) {
    try {
        // Hooks may only throw types derived from std::exception; anything else would pass through
        // and cut the sequence short.
        hook();
    } catch (const std::exception& error) {
        LogError("{0} could not be set up: {1}", name, error.what());
    }
}

static void ConfigureDeepLinks() {
    auto links = std::make_shared<Core::PlatformDeepLinkService>();
    // Comes before the binding, so that nobody can resolve a service that isn't initialised. If it
    // throws, nothing is bound.
    links->Initialise();
    Core::Velloran::ServiceLocator().Bind<Core::PlatformDeepLinkService>().FromInstance(links);
}

static void AfterFirstScene(std::string) {
    // Removes itself first, so that later scenes don't repeat the set-up.
    Scenes::Loaded().Remove(&AfterFirstScene);
    Run("the web presenter", WebPresenter::ConfigureWebPresenter);
    Run("the privacy module", PrivacyPolicy::ConfigurePrivacyPolicyModule);
}

void ConfigureModules() {
    Run("deep links", ConfigureDeepLinks);
    Run("the consent manager", PrivacyPolicy::ConfigureConsentManager);
    Run("the privacy facade", PrivacyPolicy::VelloranPrivacyPolicy::Setup);
    Run("analytics", Analytics::ConfigureAnalyticsModule);
    Run("remote configuration", RemoteConfig::ConfigureRemoteConfigModule);
    Run("advertising", Advertising::ConfigureAdvertisingModule);
    Run("the ad network", AppLovin::ConfigureFacebookAdsAdapter);
    Run("the ad mediation", AppLovin::ConfigureAppLovinModule);
    Run("Orvento", Analytics::ConfigureOrventoModule);
    Run("Firebase", Firebase::ConfigureFirebaseModule);
    Run("AppsFlyer", AppsFlyer::ConfigureAppsFlyerModule);
    Run("AppMetrica", Analytics::ConfigureAppMetricaModule);
    Run("Facebook", Analytics::ConfigureFacebookModule);
    Run("the watchdog", AnrChecker::ConfigureAnrChecker);
    // Reached even when steps above have failed, because Run keeps their exceptions, so the two
    // late steps still get their turn.
    Scenes::Loaded().Add(&AfterFirstScene);
}

}  // namespace VelloranSDK
