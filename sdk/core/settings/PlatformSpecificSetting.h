// A setting with a value for each kind of machine. This build counts as Android.
#pragma once
#include <string>
#include <vector>

#include "engine/core/describe/Describe.h"
#include "engine/core/log/Log.h"

namespace VelloranSDK::Module::Core {

// Holds one value per platform and picks one of them, either Android's directly or that of a
// platform given by the caller. The template does the work, and the named structs below give each
// value type a name under which it can be described.
enum class Platform { Android, Ios, WebGl };
ENUM(Platform, Android, Ios, WebGl)

template <class T>
struct PlatformSpecificSetting {
    // The braces matter: without them a bool or int that nobody set would have no defined value.
    T Ios{}, Android{}, WebGl{};

    // Returns a reference into this setting, so it must not outlive it; the method below returns a
    // copy.
    const T& CurrentPlatformValue() const { return Android; }
    T GetCurrentPlatformValue(Platform platform) const {
        switch (platform) {
            case Platform::Android: return Android;
            case Platform::Ios: return Ios;
            case Platform::WebGl: return WebGl;
        }
        eng::LogError("No value for {0}!", int(platform));
        // The empty value has no member behind it, which is why this method cannot return a
        // reference.
        return {};
    }
};

struct PlatformSpecificBoolSetting : PlatformSpecificSetting<bool> {};
struct PlatformSpecificIntSetting : PlatformSpecificSetting<int> {};
struct PlatformSpecificStringSetting : PlatformSpecificSetting<std::string> {};
struct PlatformSpecificStringListSetting : PlatformSpecificSetting<std::vector<std::string>> {};
// The lists name members inherited from the template; a new platform needs a member, a case in the
// switch and an entry in each list.
RECORD(PlatformSpecificBoolSetting, Ios, Android, WebGl)
RECORD(PlatformSpecificIntSetting, Ios, Android, WebGl)
RECORD(PlatformSpecificStringSetting, Ios, Android, WebGl)
RECORD(PlatformSpecificStringListSetting, Ios, Android, WebGl)

}  // namespace VelloranSDK::Module::Core
