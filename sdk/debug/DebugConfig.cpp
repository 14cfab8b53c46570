/*
 * Builds the tab tree and finds the path to a tab by a depth-first search. The matching tab writes
 * its label and those of its first descendants, then each ancestor puts its own label in front as
 * the recursion returns. The path has to be empty at the start, since nothing here clears it.
 */
#include "sdk/debug/DebugConfig.h"

namespace VelloranSDK::Module::Debug {

DebugConfig::DebugConfig()
    : Config(Base, {{Commands, {{Application}, {Analytics}, {RemoteConfig}, {Advertising}, {PrivacyPolicy}}},
                    {Configuration, {{Modules}, {IDs}, {PackageVersions}}},
                    {Settings, {{Debug}, {Performance}}}}) {}

bool DebugConfig::TryGetPathToOption(const std::string& tabName, const TabConfig& config,
                                     std::vector<std::string>& path) {
    if (TryAddTab(tabName, config, path)) return true;
    if (!TryFindOurTabInChildren(tabName, config, path)) return false;
    // Inserting at the front gives root-first order: IDs becomes Configuration, IDs and then Base,
    // Configuration, IDs.
    path.insert(path.begin(), config.Label);
    return true;
}

bool DebugConfig::TryAddTab(const std::string& tabName, const TabConfig& config,
                            std::vector<std::string>& path) {
    if (config.Label != tabName) return false;
    path.push_back(tabName);
    IncludeSubTabsRecursive(config, path);
    return true;
}

bool DebugConfig::TryFindOurTabInChildren(const std::string& tabName, const TabConfig& config,
                                          std::vector<std::string>& path) {
    for (const TabConfig& child : config.SubTabs)
        if (TryGetPathToOption(tabName, child, path)) return true;
    return false;
}

void DebugConfig::IncludeSubTabsRecursive(const TabConfig& config, std::vector<std::string>& path) {
    // A leaf adds nothing, while Commands adds Application, its first child.
    for (const TabConfig* tab = &config; !tab->SubTabs.empty();) {
        tab = &tab->SubTabs.front();
        path.push_back(tab->Label);
    }
}

}  // namespace VelloranSDK::Module::Debug
