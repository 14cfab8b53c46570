// The debug panel's pages: rows of tab buttons, and one page for each innermost tab.
#pragma once
#include "engine/content/Content.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/pictures/Image.h"
#include "engine/ui/text/Label.h"

namespace VelloranSDK::Module::Debug {

class ContentSection;
class DebugTabPanel;
struct TabConfig;

struct Tab {
    // When a panel is given, the tab gets a button in it.
    explicit Tab(const TabConfig&, eng::Ref<DebugTabPanel> parentPanel = {});
    std::string Label;
    eng::Ref<DebugTabPanel> Panel;
    std::vector<std::shared_ptr<Tab>> SubTabs;
    Tab& AddSubTab(std::shared_ptr<Tab>);
};

class TabView final : public eng::Component {
    COMPONENT(TabView, eng::Component)
public:
    eng::Event<const Debug::Tab&> Clicked;
    eng::Ref<eng::Button> _button;
    eng::Ref<eng::Label> _tabLabel;
    eng::Ref<eng::Image> _background;
    eng::Colour _active, _inactive;
    const Debug::Tab* Tab = nullptr;  // owned by the tree, which lives as long as the panel

    void SetTab(const Debug::Tab&);
    void SetActive(bool isActive) { _background->Colour = isActive ? _active : _inactive; }

    void OnEnabled() override;
    void OnDisabled() override { _button->Click.RemoveAllListeners(); }
};

class DebugTabPanel final : public eng::Component {
    COMPONENT(DebugTabPanel, eng::Component)
public:
    eng::Ref<eng::UiRect> _rectTransform;
    const Tab* Parent = nullptr;  // this panel shows the parent's children

    void SetResources(eng::Ref<eng::Prefab> tabView) { _tabView = tabView; }
    void SetParentTab(const Tab& tab) { Parent = &tab; }
    void AddTab(const Tab&);
    void SetTabActive(const std::string& tabLabel);

private:
    void OnTabClicked(const Tab&);
    eng::Ref<eng::Prefab> _tabView;
    std::vector<eng::Ref<TabView>> _tabs;
};

// In content files this class is called DebugTabContent.
class TabContent final : public eng::Component {
    COMPONENT(TabContent, eng::Component)
public:
    eng::Ref<eng::UiRect> _rectTransform;
    eng::Ref<eng::SceneObject> _contentParent;
    std::map<std::string, eng::Ref<ContentSection>> ContentSections;
    eng::SceneObject& ContentParent() const { return *_contentParent; }
};

}  // namespace VelloranSDK::Module::Debug
