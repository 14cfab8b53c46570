/*
 * Builds the debug panel's scene objects in one walk over the tab tree of DebugConfig. A tab with
 * children gets a row that holds a button for each child, and a tab without children gets a page.
 * Rows are kept by depth and pages by label. BuildMenu sets CoreView before the walk, because rows
 * and pages are placed under its parents.
 */
#include "sdk/debug/DebugBuilder.h"

#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::Debug {

void DebugBuilder::BuildMenu() {
    _debugObjects->_debugEntry->Instantiate().Persistent = true;
    CoreView = _debugObjects->_debugCoreView->Instantiate().GetComponent<DebugCoreView>();
    _root = std::make_shared<Tab>(_debugConfig.Config);
    CreateSubTabs(*_root, _debugConfig.Config.SubTabs, CoreView->TabsParent());
}

void DebugBuilder::CreateSubTabs(Tab& tab, const std::vector<TabConfig>& subTabsConfig, SceneObject& parent) {
    // A leaf ends the recursion with a page and no row.
    if (subTabsConfig.empty()) return CreateContentForTab(tab);
    DebugTabPanel& panel = CreateTabPanel(tab, parent);
    AddPanelToLevel(tab, panel);
    for (const TabConfig& child : subTabsConfig) {
        // The constructor adds a button to the panel at once, and that button keeps the tab's
        // address, so the tab is a shared object that its parent holds.
        auto childTab = std::make_shared<Tab>(child, &panel);
        tab.AddSubTab(childTab);
        CreateSubTabs(*childTab, child.SubTabs, parent);
    }
}

DebugTabPanel& DebugBuilder::CreateTabPanel(const Tab& tab, SceneObject& parent) {
    SceneObject& row = _debugObjects->_debugTabPanel->Instantiate(&parent);
    row.Name = tab.Label + "Panel";
    Ref<DebugTabPanel> panel = row.GetComponent<DebugTabPanel>();
    panel->SetParentTab(tab);
    panel->SetResources(_debugObjects->_tabView);
    row.SetActive(false);
    return *panel;
}

void DebugBuilder::AddPanelToLevel(const Tab& tab, DebugTabPanel& panel) {
    std::vector<std::string> path;
    DebugConfig::TryGetPathToOption(tab.Label, _debugConfig.Config, path);
    // The path starts at the root, so the label's index is its depth: Base gives 0, and Commands,
    // whose path is Base, Commands, Application, gives 1.
    size_t level = size_t(std::find(path.begin(), path.end(), tab.Label) - path.begin());
    TabLevels[level].push_back(&panel);
}

void DebugBuilder::CreateContentForTab(const Tab& tab) {
    SceneObject& page = _debugObjects->_tabContent->Instantiate(&CoreView->ContentParent());
    page.SetActive(false);
    Content.emplace(tab.Label, page.GetComponent<TabContent>());
}

ContentSection& DebugBuilder::AddSection(TabContent& content, const std::string& sectionName) {
    if (auto known = content.ContentSections.find(sectionName); known != content.ContentSections.end()) {
        Core::Velloran::Logger().LogWarning("Section with label " + sectionName + " already exists");
        return *known->second;
    }
    Ref<ContentSection> section =
        _debugObjects->_contentSection->Instantiate(&content.ContentParent()).GetComponent<ContentSection>();
    section->_label->Text = sectionName;
    content.ContentSections[sectionName] = section;
    return *section;
}

}  // namespace VelloranSDK::Module::Debug
