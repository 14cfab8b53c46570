/*
 * Runs the debug panel's window, its rows of tab buttons and the folding sections of its pages. A
 * click travels from the button through TabView's Clicked event to the row, which has VLSDKDebug
 * open the tab and then marks the chosen button. Tabs are matched by label throughout.
 */
#include "sdk/debug/DebugViews.h"

#include "sdk/debug/DebugConfig.h"
#include "sdk/debug/DebugElements.h"
#include "sdk/debug/VLSDKDebug.h"

namespace VelloranSDK::Module::Debug {

DESCRIBE(DebugEntry) {}
DESCRIBE(DebugCoreView) {
    FIELDS(_mainCanvas, _tabsParent, _contentParent, _closeButton);
}
DESCRIBE(TabView) {
    FIELDS(_button, _tabLabel, _background, _active, _inactive);
}
DESCRIBE(DebugTabPanel) {
    FIELDS(_rectTransform);
}
DESCRIBE(ContentSection) {
    FIELDS(_contentSizeFitter, _foldButton, _foldSignField, _label, _container, _isFolded);
}
DESCRIBE(TabContent) {
    type.Name = "DebugTabContent";
    FIELDS(_rectTransform, _contentParent);
}

// ---- Tabs
Tab::Tab(const TabConfig& tabConfig, Ref<DebugTabPanel> parentPanel)
    : Label(tabConfig.Label), Panel(parentPanel) {
    // The row makes the button during this call, so it must already have its template. A tab
    // without a parent row gets no button.
    if (Panel) Panel->AddTab(*this);
}
Tab& Tab::AddSubTab(std::shared_ptr<Tab> tab) {
    SubTabs.push_back(std::move(tab));
    return *this;
}

void TabView::SetTab(const Debug::Tab& tab) {
    // Only the address is kept, so the tab must neither move nor die before its button.
    Tab = &tab;
    _tabLabel->Text = tab.Label;
}
void TabView::OnEnabled() {
    // Tab is read at the click, so SetTab may come after enabling.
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
    // A label that is not in this row leaves all its buttons inactive.
    for (const Ref<TabView>& view : _tabs) view->SetActive(view->Tab->Label == tabLabel);
}
void DebugTabPanel::OnTabClicked(const Tab& tab) {
    VLSDKDebug::Instance().OpenTab(tab.Label);
    SetTabActive(tab.Label);
}

// ---- The whole panel
void DebugCoreView::OnCreated() {
    Obj().Persistent = true;
    _closeButton->Click.Add(this, &DebugCoreView::Close);
}
void DebugCoreView::OnDestroyed() {
    if (_closeButton) _closeButton->Click.RemoveAllListeners();
}
void DebugCoreView::Close() {
    VLSDKDebug::Instance().SetDebugActive(false);
}

// ---- Sections
void ContentSection::OnEnabled() {
    ShowSign();
    _foldButton->Click.Add(this, &ContentSection::ToggleFold);
    StartRoutine(_folding, Fold());
}
void ContentSection::SetFolding(bool isFolded) {
    _isFolded = isFolded;
    ShowSign();
    // While the section is not live, only the flag and the sign change; OnEnabled starts the
    // folding later.
    if (IsLive()) StartRoutine(_folding, Fold());
}
Routine ContentSection::Fold() {
    constexpr float kFoldedHeight = 100;
    // The fitter must be off before a fixed height is set, or it would size the container to its
    // content again. The flag is read anew after the wait, so unfolding in that frame keeps the
    // full height.
    _contentSizeFitter->SetEnabled(!_isFolded);
    co_await NextFrame{};
    if (_isFolded) _container->SetSize(1, kFoldedHeight);
}
void ContentSection::UpdateElements() {
    for (auto& element : Container().GetComponentsInChildren<DebugObjectWithStateUpdate>())
        element->UpdateActivity();
}

}  // namespace VelloranSDK::Module::Debug
