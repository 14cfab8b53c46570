// A row of buttons and the pages that they open. At most one is open.
#pragma once
#include "engine/ui/controls/Button.h"
#include "game/ui/tabs/TabButton.h"
#include "game/ui/tabs/TabContent.h"

namespace Zemko::TabMenu {

struct TabEntry {
    Ref<TabButton> Button;
    Ref<TabContent> Content;
    Ref<TabMenu> Menu;  // set by the menu that takes it

    int GetIndex() const;
    bool IsShowed() const { return Content->IsTabShowed(); }
    void Show() const { Content->ShowTab(); }
    void Hide() const;
    void Remove() const;  // out of its menu
};
RECORD(TabEntry, Button, Content)

class TabMenu : public Component {
    COMPONENT(TabMenu, Component)
public:
    int InitTabIndex = -1, DefaultTabIndex = -1;  // below 0: none
    std::vector<TabEntry> PreInitTabs;
    Hook<int> SelectEvent;

    void Init();  // once; also by the first selection
    void AddTab(TabEntry);
    void SelectTab(int index);  // one that isn't there closes the open one
    void SelectDefaultTab() { SelectTab(DefaultTabIndex); }
    void RemoveTab(int index);
    void ClearTabs();
    void OnTabClick(int index);
    const TabEntry* GetTabEntry(int index) const;
    int GetTabIndex(const Component& buttonOrContent) const;  // -1: not here
    int SelectedIndex() const { return _selected; }

    void OnStarted() override { Init(); }

private:
    void SetShowed(int index, bool isShowed);

    std::vector<TabEntry> _tabs;
    int _selected = -1;
    bool _inited = false;
};

}  // namespace Zemko::TabMenu
