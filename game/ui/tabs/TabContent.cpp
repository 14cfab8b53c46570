/*
 * Connects a page to its TabMenu: requests to open or close go to the menu, which calls Show and
 * Hide back.
 */
#include "game/ui/tabs/TabContent.h"

#include "game/ui/tabs/TabMenu.h"

namespace Zemko::TabMenu {

DESCRIBE(TabContent) {
    FIELDS(ShowEvent, HideEvent);
    METHODS(ShowTab, HideTab);
}

void TabContent::Init(TabMenu& menu) {
    _menu = &menu;
    OnInited();
}
// The pointer leads into the menu's list, so don't keep it once tabs are added or removed.
const TabEntry* TabContent::GetTabEntry() const {
    return _menu ? _menu->GetTabEntry(_menu->GetTabIndex(*this)) : nullptr;
}
void TabContent::ShowTab() {
    if (_menu) _menu->SelectTab(_menu->GetTabIndex(*this));
}
void TabContent::HideTab() {
    if (_menu) _menu->SelectDefaultTab();
}
void TabContent::Show() {
    _isShowed = true;
    OnShow();
    ShowEvent.Invoke();
}
void TabContent::Hide() {
    _isShowed = false;
    OnHide();
    HideEvent.Invoke();
}

}  // namespace Zemko::TabMenu
