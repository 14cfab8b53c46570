/*
 * Writes insets as text for logs and reads values from the shared preferences.
 */
#include "sdk/core/device/DeviceUtilities.h"

#include "platform/SharedPreferences.h"

namespace VelloranSDK::Module::Core {

std::string Insets::Text() const {
    // The order is clockwise from the top, unlike an order of left, top, right, bottom.
    return Format("Top: {0}, Right: {1}, Bottom: {2}, Left: {3}", Top, Right, Bottom, Left);
}

std::string AppUtility::GetCachedStringValue(const std::string& key) const {
    return platform::SharedPreferences::GetText(key);
}
int AppUtility::GetCachedIntValue(const std::string& key, int otherwise) const {
    return platform::SharedPreferences::GetInt(key, otherwise);
}

}  // namespace VelloranSDK::Module::Core
