/*
 * Builds package records and derives a shorter name for display in the debug panel.
 */
#include "sdk/debug/PackageData.h"

namespace VelloranSDK::Module::Debug {

DESCRIBE(PackageData) {
    FIELDS(_packages);
}

static std::string WithoutFamilyName(std::string name) {
    constexpr std::string_view kFamily = "VelloranSDK.";
    // Removes the text wherever it occurs, not only at the start: "VelloranSDK.Core" becomes
    // "Core".
    for (size_t at; (at = name.find(kFamily)) != std::string::npos;) name.erase(at, kFamily.size());
    return name;
}

// DebugName is made from the member DisplayName, because the parameter displayName has already
// been moved from.
PackageInfo::PackageInfo(std::string package, std::string displayName, std::string version)
    : Package(std::move(package)),
      DisplayName(std::move(displayName)),
      DebugName(WithoutFamilyName(DisplayName)),
      Version(std::move(version)) {}

}  // namespace VelloranSDK::Module::Debug
