/*
 * Names the fields of the settings asset for the engine's description of it.
 */
#include "sdk/remoteconfig/FirebaseRemoteConfigSettings.h"

namespace VelloranSDK::Module::RemoteConfig {

DESCRIBE(FirebaseRemoteConfigSettings) {
    FIELDS(ExpirationTimeInSeconds, IsRuntimeUpdateSupported);
}

}  // namespace VelloranSDK::Module::RemoteConfig
