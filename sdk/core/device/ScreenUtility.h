// What SDK modules ask of the screen.
#pragma once
#include <string>

#include "platform/device/Device.h"
#include "sdk/core/Bindable.h"

namespace VelloranSDK::Module::Core {

// Adds no fields or constructors, so braces can build it straight from the platform's insets, as
// ScreenUtility does below.
struct Insets : platform::ScreenInsets {  // pixels
    std::string Text() const;
};

// The getters are virtual, so a bound subclass can report other values to users such as
// CanvasSafeAreaApplier.
class ScreenUtility {
    BINDABLE(ScreenUtility)
public:
    virtual ~ScreenUtility() = default;
    virtual Insets GetScreenInsets() const { return {platform::Device::SafeArea()}; }
    virtual Insets GetSystemBarsInsets() const { return {platform::Device::Get().SystemBars}; }
    virtual float GetScreenScale() const { return platform::Device::ScreenDensity(); }
};

}  // namespace VelloranSDK::Module::Core
