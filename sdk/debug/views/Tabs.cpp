/*
 * Builds rows of tab buttons and carries their clicks. A Tab constructed with a panel adds itself
 * there, and the panel instantiates a TabView for it. A click goes from the button through the
 * view's Clicked event to the panel, which opens the tab by its label and recolours the row.
 */
#include "sdk/debug/views/Tabs.h"

#include "sdk/debug/DebugConfig.h"
#include "sdk/debug/VLSDKDebug.h"

namespace VelloranSDK::Module::Debug {

DESCRIBE(TabView) {
    FIELDS(_button, _tabLabel, _background, _active, _inactive);
    NEEDS(_button, _tabLabel, _background);
}
DESCRIBE(DebugTabPanel) {
    FIELDS(_rectTransform);
}

DESCRIBE(TabContent) {
    type.Name = "DebugTabContent";
    FIELDS(_rectTransform, _contentParent);
    NEEDS(_contentParent);
}

Tab::Tab(const TabConfig& tabConfig, Ref<DebugTabPanel> parentPanel)
    : Label(tabConfig.Label), Panel(parentPanel) {
    if (Panel) Panel->AddTab(*this);
}
Tab& Tab::AddSubTab(std::shared_ptr<Tab> tab) {
    SubTabs.push_back(std::move(tab));
    return *this;
}

void TabView::SetTab(const Debug::Tab& tab) {
    // Only the address is kept, so a Tab shown in a panel must stay where it is in memory.
    Tab = &tab;
    _tabLabel->Text = tab.Label;
}
void TabView::OnEnabled() {
    // Tab is read at the click, so enabling may come before SetTab.
    _button->Click.Add(this, [this] { Clicked.Raise(*Tab); });
}

void DebugTabPanel::AddTab(const Tab& tab) {
    Ref<TabView> view = _tabView->Instantiate(&Obj()).GetComponent<TabView>();
    view->SetTab(tab);
    view->Obj().Name = tab.Label;
    view->Clicked.Add(this, &DebugTabPanel::OnTabClicked);
    _tabs.push_back(view);
}
void DebugTabPanel::SetTabActive(const std::string& tabLabel) {
    // Equal labels light up together; an unknown label leaves the whole row inactive.
    for (const Ref<TabView>& view : _tabs) view->SetActive(view->Tab->Label == tabLabel);
}
void DebugTabPanel::OnTabClicked(const Tab& tab) {
    VLSDKDebug::Instance().OpenTab(tab.Label);
    SetTabActive(tab.Label);
}

}  // namespace VelloranSDK::Module::Debug
