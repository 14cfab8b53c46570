// The SDK's modules, in the order in which they start.
#pragma once
#include "engine/core/describe/Describe.h"

namespace VelloranSDK::Module::Core {

// Gives each module a number by its position, from Core at 0, so Analytics is 4. Inserting or
// moving an entry changes the numbers of those after it.
enum class ModuleType {
    Core,
    WebGl,
    PrivacyPolicy,
    Att,
    Analytics,
    RemoteConfig,
    Advertising,
    Hub,
    Debug,
    InAppPurchasing,
    CrossPromo,
    FacebookAdsAdapter,
    AppLovin,
    AdMob,
    GameAnalytics,
    GameAnalyticsRemoteConfig,
    Orvento,
    Firebase,
    FirebaseCrashlytics,
    FirebaseRemoteConfig,
    AppsFlyer,
    AppsFlyerPurchaseConnector,
    AppMetrica,
    Facebook,
    AnrChecker,
    BuildPlugin,
    WebPresenter
};
// Repeats the names in the same order and has to be kept in step by hand. InitObserver builds its
// module names from NameOf, such as "Analytics" plus "Module".
ENUM(ModuleType, Core, WebGl, PrivacyPolicy, Att, Analytics, RemoteConfig, Advertising, Hub, Debug,
     InAppPurchasing, CrossPromo, FacebookAdsAdapter, AppLovin, AdMob, GameAnalytics,
     GameAnalyticsRemoteConfig, Orvento, Firebase, FirebaseCrashlytics, FirebaseRemoteConfig, AppsFlyer,
     AppsFlyerPurchaseConnector, AppMetrica, Facebook, AnrChecker, BuildPlugin, WebPresenter)

}  // namespace VelloranSDK::Module::Core
