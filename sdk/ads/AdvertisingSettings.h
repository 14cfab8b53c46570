// Which ads the game has and may load: a part of the SDK's settings.
#pragma once
#include "engine/core/events/Event.h"
#include "sdk/ads/AdTypes.h"
#include "sdk/core/settings/SettingsScriptable.h"

namespace VelloranSDK::Module::Advertising {

class AdvertisingSettings : public Core::SettingsScriptable<AdvertisingSettings> {
    ASSET(AdvertisingSettings, eng::Asset)
public:
    bool IsAdAutoLoadingEnabled = true;  // every source may load at any time
    AdType SupportedAdModules = AdType(7);
    AdType LoadingAdModules = AdType(7);  // kinds of ads that may load from the start
    bool IsAppLovinEnabled = false, IsCrossPromoEnabled = false;
    float TimeBeforeLoadMediationBannerAfterCrossPromoShow = 1;  // seconds

    AdType ActiveLoadingAdModules = AdType(7);  // kinds that may load now; sources check this every frame

    bool IsAdTypeEnabled(AdType type) const { return Has(SupportedAdModules, type); }
    bool IsAdTypeCanBeLoaded(AdType type) const { return Has(LoadingAdModules, type); }
    bool IsAnyAdModuleSupported() const { return SupportedAdModules != AdType::None; }
    bool IsAnyMediationAdsEnabled() const { return IsAppLovinEnabled; }
    bool IsAnyAdsEnabled() const { return IsAppLovinEnabled || IsCrossPromoEnabled; }
};

}  // namespace VelloranSDK::Module::Advertising
