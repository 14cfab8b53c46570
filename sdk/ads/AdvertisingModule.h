// Adds the module to the SDK, before the first scene.
#pragma once

namespace VelloranSDK::Module::Advertising {

void ConfigureAdvertisingModule();

}  // namespace VelloranSDK::Module::Advertising
