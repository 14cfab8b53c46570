// A row of buttons and the pages that they open. At most one is open.
#pragma once
#include "engine/ui/Control.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

namespace Zemko::TabMenu {

class TabMenu;

class TabButton : public Component {
    COMPONENT(TabButton, Component)
public:
    bool IsSelected = false;
    bool CallClickIsSelected = true;  // a press on the open tab is reported too

    void Init(TabMenu&, int index);
    void Click();
    int GetTabIndex() const { return _index; }
    void SetState(bool selected);

protected:
    virtual void OnStateUpdate() {}

private:
    Ref<TabMenu> _menu;
    int _index = -1;
};

class TabButtonView : public TabButton {
    COMPONENT(TabButtonView, TabButton)
public:
    Ref<Image> IconView;
    Ref<Label> NameView;
    Ref<SceneObject> Normal, Active;  // each may be missing

protected:
    void OnStateUpdate() override;
};

// A page. Its object is on while it is open.
class TabContent : public Component {
    COMPONENT(TabContent, Component)
public:
    Hook<> ShowEvent, HideEvent;

    void Init(TabMenu&, int index);
    void ShowTab();  // opens it through its menu
    void Show();
    void Hide();
    bool IsTabShowed() const { return _isShowed; }

protected:
    virtual void OnInited() { Obj().SetActive(false); }
    virtual void OnShow() { Obj().SetActive(true); }
    virtual void OnHide() { Obj().SetActive(false); }

private:
    Ref<TabMenu> _menu;
    int _index = -1;
    bool _isShowed = false;
};

struct TabEntry {
    Ref<TabButton> Button;
    Ref<TabContent> Content;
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
    void ClearTabs();
    void OnTabClick(int index);
    const TabEntry* GetTabEntry(int index) const;
    int SelectedIndex() const { return _selected; }

    void OnStarted() override { Init(); }

private:
    void SetShowed(int index, bool isShowed);

    std::vector<TabEntry> _tabs;
    int _selected = -1;
    bool _inited = false;
};

}  // namespace Zemko::TabMenu
