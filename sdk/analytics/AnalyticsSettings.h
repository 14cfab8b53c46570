// Which analytics services start with the SDK.
#pragma once
#include "sdk/core/settings/SettingsScriptable.h"

namespace VelloranSDK::Module::Analytics {

class AnalyticsSettings : public Core::SettingsScriptable<AnalyticsSettings> {
    ASSET(AnalyticsSettings, eng::Asset)
public:
    // Off unless the asset turns it on, the opposite of the service switches below.
    bool UseLegacyEventSystem = false;
    // An installer such as AppMetricaInstaller is built with a pointer to its own switch here.
    bool IsFacebookEnabled = true, IsAppMetricaEnabled = true, IsAppsFlyerEnabled = true,
         IsFirebaseEnabled = true, IsOrventoEnabled = true;
};

}  // namespace VelloranSDK::Module::Analytics
