// Adds remote values to the SDK, before the first scene.
#pragma once

namespace VelloranSDK::Module::RemoteConfig {

void ConfigureRemoteConfigModule();

}  // namespace VelloranSDK::Module::RemoteConfig
