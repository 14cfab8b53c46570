// What SDK modules ask of the machine.
#pragma once
#include <string>

#include "platform/Device.h"
#include "sdk/core/Bindable.h"

namespace VelloranSDK::Module::Core {

struct Insets : platform::ScreenInsets {  // pixels
    std::string Text() const;
};

class ScreenUtility {
    BINDABLE(ScreenUtility)
public:
    virtual ~ScreenUtility() = default;
    virtual Insets GetScreenInsets() const { return {platform::Device::SafeArea()}; }
    virtual Insets GetSystemBarsInsets() const { return {platform::Device::Get().SystemBars}; }
    virtual float GetScreenScale() const { return platform::Device::ScreenDensity(); }
};

class AppUtility {
    BINDABLE(AppUtility)
public:
    virtual ~AppUtility() = default;
    // Values that other programs' modules left for all, such as the consent strings.
    virtual std::string GetCachedStringValue(const std::string& key) const;
    virtual int GetCachedIntValue(const std::string& key, int otherwise = 0) const;
    virtual int ApiLevel() const;  // of the system
};

struct SoundUtility {
    static bool IsMuted() { return platform::Device::Get().IsMuted; }
    static float Volume() { return platform::Device::Get().Volume; }
};

}  // namespace VelloranSDK::Module::Core
