// What SDK modules ask of the sound.
#pragma once
#include "platform/device/Device.h"

namespace VelloranSDK::Module::Core {

struct SoundUtility {
    static bool IsMuted() { return platform::Device::Get().IsMuted; }
    static float Volume() { return platform::Device::Get().Volume; }
};

}  // namespace VelloranSDK::Module::Core
