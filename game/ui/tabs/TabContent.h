// The page of a tab. Its object is active while the tab is open.
#pragma once

namespace Zemko::TabMenu {

class TabMenu;
struct TabEntry;

class TabContent : public Component {
    COMPONENT(TabContent, Component)
public:
    Hook<> ShowEvent, HideEvent;

    void Init(TabMenu&);
    const TabEntry* GetTabEntry() const;  // none if the page isn't in a menu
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

}  // namespace Zemko::TabMenu
