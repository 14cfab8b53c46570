// A shop that stands alone: a screen with tabs, each with a ShopPage.
#pragma once
#include "game/ui/screens/TransitionSettings.h"
#include "game/ui/screens/UIScreenView.h"
#include "game/ui/tabs/TabMenu.h"

class ShopSectionScreen : public Component {
    COMPONENT(ShopSectionScreen, Component)
public:
    Ref<Zemko::TabMenu::TabMenu> TabMenu;
    Hook<> TryCloseEvent;  // the player wants to leave; Close() does it

    void Show(int tabIndex);
    void Close();
    void TryClose() { TryCloseEvent.Invoke(); }

protected:
    virtual void OnShow() {}
    virtual void OnShowTab(int /*index*/) {}
    virtual void OnClose() {}

private:
    Zemko::UISystem::UIScreenView& Screen() { return *Obj().GetComponent<Zemko::UISystem::UIScreenView>(); }
    bool _inited = false;
};
