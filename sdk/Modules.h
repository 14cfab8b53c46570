// Adds the SDK's modules before it starts: one list, in the modules' own order.
#pragma once

namespace VelloranSDK {

// Call it before the first scene is loaded. What has to come after that scene is done by itself, before
// anything in it starts.
void ConfigureModules();

}  // namespace VelloranSDK
