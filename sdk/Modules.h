// Adds the SDK's modules, in a fixed order, before the SDK starts.
#pragma once

namespace VelloranSDK {

// Call it before the first scene is loaded. Steps that need the scene follow by themselves, before anything
// in the scene starts.
void ConfigureModules();

}  // namespace VelloranSDK
