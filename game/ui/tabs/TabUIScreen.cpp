#include "game/ui/tabs/TabUIScreen.h"

namespace Zemko::TabMenu {

DESCRIBE(TabUIScreen) {
    FIELDS(HideOnInit, CallDeactive);
}

UISystem::UIScreenView& TabUIScreen::Screen() {
    return *Obj().GetComponent<UISystem::UIScreenView>();
}
void TabUIScreen::OnInited() {
    if (HideOnInit) Screen().Hide(true);
}
void TabUIScreen::OnShow() {
    Screen().Show();
}
void TabUIScreen::OnHide() {
    if (CallDeactive) Screen().Hide(true);
}

}  // namespace Zemko::TabMenu
