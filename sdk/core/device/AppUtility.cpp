/*
 * Reads values from Android's shared preferences and the system's API level for other SDK modules.
 */
#include "sdk/core/device/AppUtility.h"

#include "platform/device/Device.h"
#include "platform/device/SharedPreferences.h"
#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::Core {

std::string AppUtility::GetCachedStringValue(const std::string& key) const {
    return platform::SharedPreferences::GetText(key);
}
// Hands otherwise to the preferences as the value to fall back on.
int AppUtility::GetCachedIntValue(const std::string& key, int otherwise) const {
    return platform::SharedPreferences::GetInt(key, otherwise);
}
// Writes a log line on every call, so callers that need the level often should keep it.
int AppUtility::ApiLevel() const {
    int level = platform::Device::Get().ApiLevel;
    Velloran::Logger().LogInfo("Android API Level: {0}", level);
    return level;
}

}  // namespace VelloranSDK::Module::Core
