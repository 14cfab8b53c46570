/*
 * Runs the set-up functions of the SDK's modules in sequence, each wrapped by Core::Guarded under
 * a readable name. Most run at once; the web presenter and the privacy module wait in
 * AfterFirstScene, which the Scenes::Loaded event calls. Modules share nothing through this code
 * except the service locator, where the deep-link service is placed.
 */
#include "sdk/Modules.h"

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
#include "sdk/core/startup/Guarded.h"
#include "sdk/diagnostics/AnrChecker.h"
#include "sdk/privacy/PrivacyPolicy.h"
#include "sdk/remoteconfig/RemoteConfigModule.h"
#include "sdk/web/InAppWebPresenter.h"

namespace VelloranSDK {

using namespace Module;

// A module that fails here is missing later; the others still start.
static void SetUp(const char* name, void (*module)()) {
    // The name completes a phrase: "analytics" becomes "the set-up of analytics". A step is a
    // plain function pointer, so it can carry no state of its own.
    Core::Guarded(Format("the set-up of {0}", name), module);
}

static void ConfigureDeepLinks() {
    auto links = std::make_shared<Core::PlatformDeepLinkService>();
    // Initialised while still private to this function; the locator gets the shared pointer only
    // afterwards, and keeps the service alive once links goes out of scope.
    links->Initialise();
    Core::Velloran::ServiceLocator().Bind<Core::PlatformDeepLinkService>().FromInstance(links);
}

static void AfterFirstScene(std::string) {
    // The event fires for further scenes too, so the handler must leave it to run just once.
    Scenes::Loaded().Remove(&AfterFirstScene);
    SetUp("the web presenter", WebPresenter::ConfigureWebPresenter);
    SetUp("the privacy module", PrivacyPolicy::ConfigurePrivacyPolicyModule);
}

void ConfigureModules() {
    // Steps run synchronously, so each one can build on what those above it have left behind.
    SetUp("deep links", ConfigureDeepLinks);
    SetUp("the consent manager", PrivacyPolicy::ConfigureConsentManager);
    SetUp("the privacy facade", PrivacyPolicy::VelloranPrivacyPolicy::Setup);
    SetUp("analytics", Analytics::ConfigureAnalyticsModule);
    SetUp("remote configuration", RemoteConfig::ConfigureRemoteConfigModule);
    SetUp("advertising", Advertising::ConfigureAdvertisingModule);
    SetUp("the ad network", AppLovin::ConfigureFacebookAdsAdapter);
    SetUp("the ad mediation", AppLovin::ConfigureAppLovinModule);
    SetUp("Orvento", Analytics::ConfigureOrventoModule);
    SetUp("Firebase", Firebase::ConfigureFirebaseModule);
    SetUp("AppsFlyer", AppsFlyer::ConfigureAppsFlyerModule);
    SetUp("AppMetrica", Analytics::ConfigureAppMetricaModule);
    SetUp("Facebook", Analytics::ConfigureFacebookModule);
    SetUp("the watchdog", AnrChecker::ConfigureAnrChecker);
    Scenes::Loaded().Add(&AfterFirstScene);
}

}  // namespace VelloranSDK
