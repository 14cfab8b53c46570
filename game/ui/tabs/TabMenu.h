// A row of buttons and the pages that they open. At most one page is open.
#pragma once
#include "engine/ui/controls/Button.h"
#include "game/ui/tabs/TabButton.h"
#include "game/ui/tabs/TabContent.h"

namespace Zemko::TabMenu {

struct TabEntry {
    Ref<TabButton> Button;
    Ref<TabContent> Content;
    Ref<TabMenu> Menu;  // set by the menu that the tab is added to

    int GetIndex() const;
    bool IsShowed() const { return Content->IsTabShowed(); }
    void Show() const { Content->ShowTab(); }
    void Hide() const;
    void Remove() const;  // removes the tab from its menu
};
RECORD(TabEntry, Button, Content)

class TabMenu : public Component {
    COMPONENT(TabMenu, Component)
public:
    int InitTabIndex = -1, DefaultTabIndex = -1;  // below 0: none
    std::vector<TabEntry> PreInitTabs;
    Hook<int> SelectEvent;

    void Init();  // runs once, at the latest on the first selection
    void AddTab(TabEntry);
    void SelectTab(int index);  // an index without a tab closes the open one
    void SelectDefaultTab() { SelectTab(DefaultTabIndex); }
    void RemoveTab(int index);
    void ClearTabs();
    void OnTabClick(int index);
    const TabEntry* GetTabEntry(int index) const;
    int GetTabIndex(const Component& buttonOrContent) const;  // -1: not in this menu
    int SelectedIndex() const { return _selected; }

    void OnStarted() override { Init(); }

private:
    void SetShowed(int index, bool isShowed);

    std::vector<TabEntry> _tabs;
    int _selected = -1;
    bool _inited = false;
};

}  // namespace Zemko::TabMenu
