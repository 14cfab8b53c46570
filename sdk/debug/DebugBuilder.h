// Builds the debug panel from its templates.
#pragma once
#include "sdk/debug/DebugConfig.h"
#include "sdk/debug/DebugObjects.h"
#include "sdk/debug/views/ContentSection.h"
#include "sdk/debug/views/DebugCoreView.h"
#include "sdk/debug/views/Tabs.h"

namespace VelloranSDK::Module::Debug {

class DebugBuilder {
public:
    DebugBuilder(eng::Ref<DebugObjects> objects, const DebugConfig& config)
        : _debugObjects(objects), _debugConfig(config) {}
    void BuildMenu();
    // Returns the section of that name, and makes it when there is none.
    ContentSection& AddSection(TabContent&, const std::string& sectionName);

    eng::Ref<DebugCoreView> CoreView;
    std::map<size_t, std::vector<eng::Ref<DebugTabPanel>>> TabLevels;  // all rows, by their depth in the tree
    std::map<std::string, eng::Ref<TabContent>> Content;               // pages, by their tab's label

private:
    void CreateSubTabs(Tab&, const std::vector<TabConfig>&, eng::SceneObject& parent);
    DebugTabPanel& CreateTabPanel(const Tab&, eng::SceneObject& parent);
    void AddPanelToLevel(const Tab&, DebugTabPanel&);
    void CreateContentForTab(const Tab&);

    eng::Ref<DebugObjects> _debugObjects;
    const DebugConfig& _debugConfig;
    std::shared_ptr<Tab> _root;
};

}  // namespace VelloranSDK::Module::Debug
