#pragma once

namespace VelloranSDK::Module::Advertising {

// Adds the module to the SDK, before the first scene.
void ConfigureAdvertisingModule();

}  // namespace VelloranSDK::Module::Advertising
