// The addresses that open the game.
#pragma once
#include "sdk/core/settings/PlatformSpecificSetting.h"
#include "sdk/core/settings/SettingsScriptable.h"

namespace VelloranSDK::Module::Core {

class DeepLinkSettings : public SettingsScriptable<DeepLinkSettings> {
    ASSET(DeepLinkSettings, eng::Asset)
public:
    PlatformSpecificStringListSetting Links;
};

}  // namespace VelloranSDK::Module::Core
