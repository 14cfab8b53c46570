// The settings asset of one module, found below content/sdk under its class's name.
//     class OrventoSettings : public SettingsScriptable<OrventoSettings> {
//         ASSET(OrventoSettings, Asset)
//     public:
//         PlatformSpecificStringSetting ApiKey;
//     };
//     OrventoSettings::Instance().ApiKey
#pragma once
#include "engine/content/Content.h"

namespace VelloranSDK::Module::Core {

template <class T>
class SettingsScriptable : public eng::Asset {
public:
    // The authored asset; without one, the class's own defaults.
    static T& Instance() {
        eng::Ref<T> authored = eng::Content::Find<T>(Path());
        return authored ? *authored : eng::Content::Make<T>(Path());
    }
    static bool DoesInstanceExist() { return bool(eng::Content::Find<T>(Path())); }

private:
    static std::string Path() { return std::string("sdk/") + T::StaticType().Name; }
};

}  // namespace VelloranSDK::Module::Core
