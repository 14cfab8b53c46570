// A row of buttons and the pages that they open. At most one is open.
#pragma once
#include "engine/ui/Control.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/ui/screens/UIScreenView.h"

namespace Zemko::TabMenu {

class TabMenu;
struct TabEntry;

class TabButton : public Component {
    COMPONENT(TabButton, Component)
public:
    bool IsSelected = false;
    bool CallClickIsSelected = true;  // a press on the open tab is reported too

    void Init(TabMenu&);
    void Click();
    int GetTabIndex() const;
    void SetState(bool selected);

protected:
    virtual void OnStateUpdate() {}

private:
    Ref<TabMenu> _menu;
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

    void Init(TabMenu&);
    const TabEntry* GetTabEntry() const;  // none while it is in no menu
    void ShowTab();                       // opens it through its menu
    void HideTab();                       // opens the menu's default tab instead
    void Show();
    void Hide();
    bool IsTabShowed() const { return _isShowed; }

protected:
    virtual void OnInited() { Obj().SetActive(false); }
    virtual void OnShow() { Obj().SetActive(true); }
    virtual void OnHide() { Obj().SetActive(false); }

private:
    Ref<TabMenu> _menu;
    bool _isShowed = false;
};

// A page that is a screen, on the same object: it comes and goes as its host's screens do.
class TabUIScreen : public TabContent {
    COMPONENT(TabUIScreen, TabContent)
public:
    bool HideOnInit = true;
    bool CallDeactive = false;  // else it stays until another screen of its host takes its place

protected:
    void OnInited() override;
    void OnShow() override;
    void OnHide() override;

private:
    UISystem::UIScreenView& Screen();
};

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
