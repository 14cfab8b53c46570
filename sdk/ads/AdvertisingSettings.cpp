#include "sdk/ads/AdvertisingSettings.h"

#include "sdk/ads/AdvertisingSource.h"

namespace VelloranSDK::Module::Advertising {

DESCRIBE(AdvertisingSettings) {
    FIELDS(IsAdAutoLoadingEnabled, SupportedAdModules, LoadingAdModules, IsAppLovinEnabled,
           IsCrossPromoEnabled, TimeBeforeLoadMediationBannerAfterCrossPromoShow);
}

}  // namespace VelloranSDK::Module::Advertising
