// How the publisher's own analytics service is reached.
#pragma once
#include "sdk/core/settings/PlatformSpecificSetting.h"
#include "sdk/core/settings/SettingsScriptable.h"

namespace VelloranSDK::Module::Analytics {

class OrventoSettings : public Core::SettingsScriptable<OrventoSettings> {
    ASSET(OrventoSettings, eng::Asset)
public:
    static constexpr const char* DefaultServerName = "EU1";
    OrventoSettings() { ServerName.Ios = ServerName.Android = ServerName.WebGl = DefaultServerName; }
    Core::PlatformSpecificStringSetting ApiKey;  // a secret of the project: it is never logged
    Core::PlatformSpecificStringSetting ServerName;
};

}  // namespace VelloranSDK::Module::Analytics
