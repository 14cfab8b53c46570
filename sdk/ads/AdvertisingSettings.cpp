/*
 * Names the fields for the settings description; ActiveLoadingAdModules is left out, as
 * StartServices derives it at each start.
 */
#include "sdk/ads/AdvertisingSettings.h"

namespace VelloranSDK::Module::Advertising {

DESCRIBE(AdvertisingSettings) {
    FIELDS(IsAdAutoLoadingEnabled, SupportedAdModules, LoadingAdModules, IsAppLovinEnabled,
           IsCrossPromoEnabled, TimeBeforeLoadMediationBannerAfterCrossPromoShow);
}

}  // namespace VelloranSDK::Module::Advertising
