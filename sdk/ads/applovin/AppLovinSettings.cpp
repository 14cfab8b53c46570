/*
 * Lists the fields of the two settings assets and finds the entry for one ad type.
 */
#include "sdk/ads/applovin/AppLovinSettings.h"

namespace VelloranSDK::Module::AppLovin {

DESCRIBE(AppLovinSdkSettings) {
    FIELDS(SdkKey, AdModules, AppLovinBannerPosition, BannerBackgroundColor);
}

// The first entry wins if a type is listed twice. The pointer leads into AdModules, so it must not
// be kept across changes to that list.
const AdModuleSettings* AppLovinSdkSettings::GetAdModuleSettingsForAdType(AdType type) const {
    for (const AdModuleSettings& module : AdModules)
        if (module.AdType == type) return &module;
    return nullptr;
}

DESCRIBE(AppLovinAdditionalSettings) {
    FIELDS(IosAdDestroyEnabledAdTypes, AndroidAdDestroyEnabledAdTypes, IsAdCloseEnabled,
           InterstitialAdCloseTime, RewardedAdCloseTime, AllowedInterstitialAdCloseNetworks,
           AllowedRewardedAdCloseNetworks);
}

}  // namespace VelloranSDK::Module::AppLovin
