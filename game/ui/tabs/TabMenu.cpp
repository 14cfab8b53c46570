#include "game/ui/tabs/TabMenu.h"

namespace Zemko::TabMenu {

DESCRIBE(TabButton) {
    FIELDS(CallClickIsSelected);
    METHODS(Click);
}
DESCRIBE(TabButtonView) {
    FIELDS(IconView, NameView, Normal, Active);
}
DESCRIBE(TabContent) {
    FIELDS(ShowEvent, HideEvent);
    METHODS(ShowTab);
}
DESCRIBE(TabMenu) {
    FIELDS(InitTabIndex, DefaultTabIndex, PreInitTabs, SelectEvent);
    METHODS(SelectTab, SelectDefaultTab);
}

// ---- Buttons
void TabButton::Init(TabMenu& menu, int index) {
    _menu = &menu;
    _index = index;
    if (auto button = Obj().GetComponent<Button>()) button->Click.Add(this, &TabButton::Click);
    OnStateUpdate();
}
void TabButton::Click() {
    if (_menu && (CallClickIsSelected || !IsSelected)) _menu->OnTabClick(_index);
}
void TabButton::SetState(bool selected) {
    if (std::exchange(IsSelected, selected) != selected) OnStateUpdate();
}
void TabButtonView::OnStateUpdate() {
    if (Normal) Normal->SetActive(!IsSelected);
    if (Active) Active->SetActive(IsSelected);
}

// ---- Pages
void TabContent::Init(TabMenu& menu, int index) {
    _menu = &menu;
    _index = index;
    OnInited();
}
void TabContent::ShowTab() {
    if (_menu) _menu->SelectTab(_index);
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

// ---- The menu
void TabMenu::Init() {
    if (std::exchange(_inited, true)) return;
    for (const TabEntry& tab : PreInitTabs) AddTab(tab);
    if (InitTabIndex >= 0) SelectTab(InitTabIndex);
}
void TabMenu::AddTab(TabEntry entry) {
    int index = int(_tabs.size());
    _tabs.push_back(entry);
    entry.Button->Init(*this, index);
    entry.Content->Init(*this, index);
}
const TabEntry* TabMenu::GetTabEntry(int index) const {
    return index >= 0 && size_t(index) < _tabs.size() ? &_tabs[size_t(index)] : nullptr;
}

void TabMenu::SetShowed(int index, bool isShowed) {
    const TabEntry* entry = GetTabEntry(index);
    if (!entry) return;
    entry->Button->SetState(isShowed);
    isShowed ? entry->Content->Show() : entry->Content->Hide();
}
void TabMenu::OnTabClick(int index) {
    if (!GetTabEntry(index)) index = -1;
    if (index == _selected) return;
    SetShowed(std::exchange(_selected, index), false);
    if (index < 0) return;
    SetShowed(index, true);
    SelectEvent.Invoke(index);
}
void TabMenu::SelectTab(int index) {
    Init();
    OnTabClick(index);
}
void TabMenu::ClearTabs() {
    SetShowed(std::exchange(_selected, -1), false);
    _tabs.clear();
}

}  // namespace Zemko::TabMenu
