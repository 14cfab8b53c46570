// A tab's page that is also a screen, on the same object, and uses the transitions of its host's screens.
#pragma once
#include "game/ui/screens/UIScreenView.h"
#include "game/ui/tabs/TabContent.h"
#include "game/ui/tabs/TabMenu.h"

namespace Zemko::TabMenu {

class TabUIScreen : public TabContent {
    COMPONENT(TabUIScreen, TabContent)
public:
    bool HideOnInit = true;
    bool CallDeactive = false;  // false: it stays until another screen of its host replaces it

protected:
    void OnInited() override;
    void OnShow() override;
    void OnHide() override;

private:
    UISystem::UIScreenView& Screen();
};

}  // namespace Zemko::TabMenu
