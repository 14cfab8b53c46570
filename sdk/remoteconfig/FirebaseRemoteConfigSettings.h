// How long fetched remote values stay valid.
#pragma once
#include "sdk/core/settings/SettingsScriptable.h"

namespace VelloranSDK::Module::RemoteConfig {

class FirebaseRemoteConfigSettings : public Core::SettingsScriptable<FirebaseRemoteConfigSettings> {
    ASSET(FirebaseRemoteConfigSettings, eng::Asset)
public:
    int ExpirationTimeInSeconds = 43200;
    bool IsRuntimeUpdateSupported = false;
};

}  // namespace VelloranSDK::Module::RemoteConfig
