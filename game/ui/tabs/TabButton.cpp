/*
 * Passes presses on to the TabMenu and shows the selection that the menu sets through SetState.
 */
#include "game/ui/tabs/TabButton.h"

#include "engine/ui/controls/Button.h"
#include "game/ui/tabs/TabMenu.h"

namespace Zemko::TabMenu {

DESCRIBE(TabButton) {
    FIELDS(CallClickIsSelected);
    METHODS(Click);
}
DESCRIBE(TabButtonView) {
    FIELDS(IconView, NameView, Normal, Active);
}

void TabButton::Init(TabMenu& menu) {
    _menu = &menu;
    if (auto button = Obj().GetComponent<Button>()) button->Click.Add(this, &TabButton::Click);
    // Called directly, because SetState(false) on a new button is no change and would draw
    // nothing.
    OnStateUpdate();
}
void TabButton::Click() {
    // Looked up at each press, since removing a tab shifts the indices after it.
    int index = GetTabIndex();  // -1: its tab was removed
    if (index >= 0 && (CallClickIsSelected || !IsSelected)) _menu->OnTabClick(index);
}
int TabButton::GetTabIndex() const {
    return _menu ? _menu->GetTabIndex(*this) : -1;
}
void TabButton::SetState(bool selected) {
    if (std::exchange(IsSelected, selected) != selected) OnStateUpdate();
}
void TabButtonView::OnStateUpdate() {
    if (Normal) Normal->SetActive(!IsSelected);
    if (Active) Active->SetActive(IsSelected);
}

}  // namespace Zemko::TabMenu
