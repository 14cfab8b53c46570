// Settings of the mediation module. A kind of ad without an id stays unavailable.
#pragma once
#include "engine/math/Colour.h"
#include "sdk/ads/AdTypes.h"
#include "sdk/core/settings/SettingsScriptable.h"

namespace VelloranSDK::Module::AppLovin {

using Advertising::AdType;

enum class BannerPosition {
    TopLeft,
    TopCenter,
    TopRight,
    Centered,
    CenterLeft,
    CenterRight,
    BottomLeft,
    BottomCenter,
    BottomRight
};
ENUM(BannerPosition, TopLeft, TopCenter, TopRight, Centered, CenterLeft, CenterRight, BottomLeft,
     BottomCenter, BottomRight)

struct AdModuleSettings {
    Advertising::AdType AdType = AdType::None;
    std::string AndroidModuleId;
    std::vector<std::string> IosModuleIds;
};
RECORD(AdModuleSettings, AdType, AndroidModuleId, IosModuleIds)

class AppLovinSdkSettings : public Core::SettingsScriptable<AppLovinSdkSettings> {
    ASSET(AppLovinSdkSettings, eng::Asset)
public:
    std::string SdkKey;
    std::vector<AdModuleSettings> AdModules{
        {AdType::Banner}, {AdType::Interstitial}, {AdType::RewardedVideo}};
    BannerPosition AppLovinBannerPosition = BannerPosition::BottomCenter;
    eng::Colour BannerBackgroundColor{0, 0, 0, 0};
    const AdModuleSettings* GetAdModuleSettingsForAdType(AdType) const;  // null when there is none
};

// When ads close automatically, and which loaded ads may be destroyed. Remote values may change only the
// former.
class AppLovinAdditionalSettings : public Core::SettingsScriptable<AppLovinAdditionalSettings> {
    ASSET(AppLovinAdditionalSettings, eng::Asset)
public:
    AdType IosAdDestroyEnabledAdTypes = AdType::None, AndroidAdDestroyEnabledAdTypes = AdType::None;
    bool IsAdCloseEnabled = false;
    int InterstitialAdCloseTime = 0, RewardedAdCloseTime = 0;  // seconds; 0: never
    std::vector<std::string> AllowedInterstitialAdCloseNetworks, AllowedRewardedAdCloseNetworks;  // none: all
    bool IsAdDestroyEnabled(AdType type) const {
        return Advertising::Has(AdType(int(AndroidAdDestroyEnabledAdTypes) & 3), type);
    }
};

}  // namespace VelloranSDK::Module::AppLovin
