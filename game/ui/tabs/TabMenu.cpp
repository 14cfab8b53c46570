/*
 * Keeps the tabs of a menu and opens at most one at a time. A selection goes through OnTabClick,
 * which closes the old tab, opens the new one and then reports it; an index without a tab just
 * closes the open one.
 */
#include "game/ui/tabs/TabMenu.h"

#include "game/ui/screens/TransitionSettings.h"

namespace Zemko::TabMenu {

DESCRIBE(TabMenu) {
    FIELDS(InitTabIndex, DefaultTabIndex, PreInitTabs, SelectEvent);
    METHODS(SelectTab, SelectDefaultTab);
}

// ---- One tab
int TabEntry::GetIndex() const {
    return Menu ? Menu->GetTabIndex(*Content) : -1;
}
void TabEntry::Hide() const {
    if (Menu && IsShowed()) Menu->SelectTab(-1);
}
void TabEntry::Remove() const {
    if (Menu) Menu->RemoveTab(GetIndex());
}

// ---- The menu
void TabMenu::Init() {
    // The flag is set before the work, because SelectTab below calls Init again.
    if (std::exchange(_inited, true)) return;
    for (const TabEntry& tab : PreInitTabs) AddTab(tab);
    if (InitTabIndex >= 0) SelectTab(InitTabIndex);
}
void TabMenu::AddTab(TabEntry entry) {
    entry.Menu = this;
    // Stored before the Init calls, so that GetTabIndex already finds the button and page during
    // them.
    _tabs.push_back(entry);
    entry.Button->Init(*this);
    entry.Content->Init(*this);
}
int TabMenu::GetTabIndex(const Component& part) const {
    auto isPart = [&](const TabEntry& tab) {
        return tab.Button.Get() == &part || tab.Content.Get() == &part;
    };
    auto found = std::find_if(_tabs.begin(), _tabs.end(), isPart);
    return found == _tabs.end() ? -1 : int(found - _tabs.begin());
}
const TabEntry* TabMenu::GetTabEntry(int index) const {
    return index >= 0 && size_t(index) < _tabs.size() ? &_tabs[size_t(index)] : nullptr;
}

void TabMenu::SetShowed(int index, bool isShowed) {
    const TabEntry* entry = GetTabEntry(index);
    if (!entry) return;
    entry->Button->SetState(isShowed);
    if (isShowed) entry->Content->Show();
    else entry->Content->Hide();
}
void TabMenu::OnTabClick(int index) {
    if (!GetTabEntry(index)) index = -1;
    if (index == _selected) return;
    // From tab 0 to 2: _selected becomes 2, then 0 is hidden, 2 is shown and SelectEvent gets 2.
    SetShowed(std::exchange(_selected, index), false);
    if (index < 0) return;
    SetShowed(index, true);
    SelectEvent.Invoke(index);
}
void TabMenu::SelectTab(int index) {
    Init();
    OnTabClick(index);
}
void TabMenu::RemoveTab(int index) {
    if (!GetTabEntry(index)) return;
    // Closed while its entry still exists; _selected is then -1 and needs no shift.
    if (index == _selected) OnTabClick(-1);
    _tabs.erase(_tabs.begin() + index);
    // Keeps the same tab open: with 3 selected, removing 1 makes it 2.
    if (index < _selected) --_selected;
}
void TabMenu::ClearTabs() {
    SetShowed(std::exchange(_selected, -1), false);
    _tabs.clear();
}

}  // namespace Zemko::TabMenu
