// The fixed tree of the debug panel's tabs. Labels identify tabs everywhere, so each label is unique.
#pragma once
#include <string>
#include <vector>

namespace VelloranSDK::Module::Debug {

struct TabConfig {
    TabConfig(std::string label, std::vector<TabConfig> tabs = {})
        : Label(std::move(label)), SubTabs(std::move(tabs)) {}
    std::string Label;
    std::vector<TabConfig> SubTabs;
};

class DebugConfig {
public:
    static constexpr const char *Base = "Base", *Commands = "Commands", *Application = "Application",
                                *Analytics = "Analytics", *RemoteConfig = "Remote Config",
                                *Advertising = "Advertising", *PrivacyPolicy = "Privacy Policy",
                                *Configuration = "Configuration", *Modules = "Modules", *IDs = "IDs",
                                *PackageVersions = "Package Versions", *Settings = "Settings",
                                *Debug = "Debug", *Performance = "Performance";
    DebugConfig();
    TabConfig Config;

    // The path leads from the root to the tab, and on along first children to a leaf. False, with an empty
    // path, when the tab is not in the tree.
    static bool TryGetPathToOption(const std::string& tabName, const TabConfig&,
                                   std::vector<std::string>& path);

private:
    static bool TryAddTab(const std::string& tabName, const TabConfig&, std::vector<std::string>& path);
    static bool TryFindOurTabInChildren(const std::string& tabName, const TabConfig&,
                                        std::vector<std::string>& path);
    static void IncludeSubTabsRecursive(const TabConfig&, std::vector<std::string>& path);
};

}  // namespace VelloranSDK::Module::Debug
