/*
 * Lists the app id and the slot ids as described fields of AmazonSettings.
 */
#include "sdk/ads/applovin/AmazonSettings.h"

namespace VelloranSDK::Module::AppLovin {

DESCRIBE(AmazonSettings) {
    FIELDS(AppId, BannerSlotId, RewardSlotId, InterVideoSlotId, InterStaticSlotId);
}

}  // namespace VelloranSDK::Module::AppLovin
