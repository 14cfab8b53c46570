// The packages that the program is made of.
#pragma once
#include "sdk/core/settings/SettingsScriptable.h"

namespace VelloranSDK::Module::Debug {

struct PackageInfo {
    PackageInfo() = default;
    PackageInfo(std::string package, std::string displayName, std::string version);
    // The order matters: members are initialised as declared, and the constructor makes DebugName
    // from DisplayName, so DisplayName must stay ahead of it.
    std::string Package, DisplayName, DebugName, Version;
};
RECORD(PackageInfo, Package, DisplayName, DebugName, Version)

class PackageData final : public Core::SettingsScriptable<PackageData> {
    ASSET(PackageData, eng::Asset)
public:
    std::vector<PackageInfo> _packages;
    // Hands out the list itself, not a copy, so the reference must not outlive the asset.
    const std::vector<PackageInfo>& Packages() const { return _packages; }
};

}  // namespace VelloranSDK::Module::Debug
