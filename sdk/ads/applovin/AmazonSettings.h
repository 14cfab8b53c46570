// Ids of another ad market, which bids for ad placements in the mediation.
#pragma once
#include "sdk/core/settings/PlatformSpecificSetting.h"
#include "sdk/core/settings/SettingsScriptable.h"

namespace VelloranSDK::Module::AppLovin {

class AmazonSettings : public Core::SettingsScriptable<AmazonSettings> {
    ASSET(AmazonSettings, eng::Asset)
public:
    Core::PlatformSpecificStringSetting AppId, BannerSlotId, RewardSlotId, InterVideoSlotId,
        InterStaticSlotId;
};

}  // namespace VelloranSDK::Module::AppLovin
