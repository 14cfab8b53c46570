// A page that is a screen, on the same object: it comes and goes as its host's screens do.
#pragma once
#include "game/ui/screens/UIScreenView.h"
#include "game/ui/tabs/TabContent.h"
#include "game/ui/tabs/TabMenu.h"

namespace Zemko::TabMenu {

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

}  // namespace Zemko::TabMenu
