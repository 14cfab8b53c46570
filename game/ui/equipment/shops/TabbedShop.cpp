#include "game/ui/equipment/shops/TabbedShop.h"

#include "game/app/config/GameConfig.h"
#include "game/core/Services.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/ui/dialogs/DialogPopupBuilder.h"
#include "game/ui/items/UpgradeDialogs.h"

using Zemko::PurchasesSystem::IPurchasesManager;
using Zemko::TabMenu::TabEntry;
using Zemko::UISystem::DialogPopup;

DESCRIBE(TabbedShop) {
    FIELDS(TabMenu, BuyVipButton, PurchasedEquipButton, PurchasedUpgradeButton, ItemDialogAsset, ItemPointer,
           ItemPointerParameterView, ItemPointerDifferenceView, BetterColour, WorseColour);
    NEEDS(TabMenu, BuyVipButton, PurchasedEquipButton, PurchasedUpgradeButton, ItemDialogAsset,
          ItemPointerParameterView, ItemPointerDifferenceView);
    METHODS(OnBuySelected, OnEquipSelected, OnUpgradeSelected);
}

// ---- Setup
void TabbedShop::Init(Ref<EquipmentPreviewController> previewController) {
    ItemShop::Init(previewController);
    TabMenu->Init();
    for (const TabEntry& tab : TabMenu->PreInitTabs)
        if (auto* page = Cast<ShopPage>(tab.Content.Get())) {
            page->ItemSelected.Add(this, &TabbedShop::OnItemSelected);
            page->ItemViewsRebuilt.Add(this, &TabbedShop::OnPageItemViewsRebuilt);
        }
    TabMenu->SelectEvent.Add(this, &TabbedShop::OnShowTab);
}
void TabbedShop::OnEnabled() {
    if (!_previewController || !The<PlayerEquipment>) return;
    The<PlayerEquipment>->EquipChangedEvent.Add(this, &TabbedShop::OnEquipChanged);
    _previewController->UpdatedEvent.Add(this, &TabbedShop::UpdatePointer);
    IPurchasesManager::PurchaseEvent.Add(this, &TabbedShop::OnPurchase);
}
void TabbedShop::OnDisabled() {
    if (_dialogInstance) _dialogInstance->Hide();
    _isDialogActive = false;
    Select(nullptr);
    if (!_previewController) return;
    if (The<PlayerEquipment>)
        The<PlayerEquipment>->EquipChangedEvent.Remove(this, &TabbedShop::OnEquipChanged);
    _previewController->UpdatedEvent.Remove(this, &TabbedShop::UpdatePointer);
    IPurchasesManager::PurchaseEvent.Remove(this, &TabbedShop::OnPurchase);
}

// ---- Pages
void TabbedShop::OnOpen(EquipmentViewState state) {
    ScreenView().Show();
    Select(nullptr);
    ShowTab(state.TabIndex);
}
void TabbedShop::ShowTab(int index) {
    bool isOpen = TabMenu->SelectedIndex() == index;
    TabMenu->SelectTab(index);
    if (isOpen) RefreshSelection(true);
}
void TabbedShop::OnShowTab(int index) {
    UpdateState({_page, index});
    RefreshSelection(true);
}
Ref<ShopPage> TabbedShop::CurrentPage() const {
    const TabEntry* tab = TabMenu->GetTabEntry(TabMenu->SelectedIndex());
    return tab ? Cast<ShopPage>(tab->Content.Get()) : nullptr;
}
void TabbedShop::OnPageItemViewsRebuilt(Ref<ShopPage> page) {
    if (IsLive() && page == CurrentPage()) RefreshSelection(false);
}

// ---- The selection
void TabbedShop::Select(Ref<ItemDataSO> item) {
    if (item == _selectedItemData) return;
    if (_selectedItemData) _selectedItemData->UpdateEvent.Remove(this, &TabbedShop::UpdatePointer);
    _selectedItemData = item;
    if (item) item->UpdateEvent.Add(this, &TabbedShop::UpdatePointer);
}
void TabbedShop::RefreshSelection(bool resetLoadout) {
    if (!IsLive()) return;
    Ref<ShopPage> page = CurrentPage();
    Select(page ? page->GetSelection(_selectedItemData) : nullptr);
    UpdateView(resetLoadout);
}
void TabbedShop::OnItemSelected(Ref<ItemDataSO> item) {
    Ref<ShopPage> page = CurrentPage();
    if (!page || (item && !page->IsItemSelectable(item))) return;
    Select(item);
    UpdateView(false);
}
void TabbedShop::SelectItem(Ref<ItemDataSO> item) {
    Select(item);
    UpdateView(false);
    if (Ref<ShopPage> page = CurrentPage()) page->ScrollToItem(item);
}
void TabbedShop::OnPurchase(std::string key, PurchaseActionTypes action) {
    if (action == PurchaseActionTypes::Buy && _selectedItemData && _selectedItemData->Key == key)
        RefreshSelection(false);
}

// ---- Showing the selected item
void TabbedShop::UpdateView(bool resetLoadout) {
    int tab = TabMenu->SelectedIndex();
    Ref<ShopPage> page = CurrentPage();
    if (page) page->SetSelectedItem(_selectedItemData);
    if (resetLoadout) _previewController->ResetToLoadout();
    FocusPreview(tab);
    if (page) page->ApplyPreview(*_previewController, _selectedItemData);
    UpdatePointer();
    UpdateControls();
}
void TabbedShop::UpdatePointer() {
    if (!IsLive() || !ItemPointer) return;
    Ref<SceneObject> pointed = _selectedItemData ? FindPointed() : nullptr;
    ItemPointer->Obj().SetActive(bool(pointed));
    if (!pointed) return;
    ItemPointer->SetWorldTarget(pointed);
    int value = ParameterOf(*_selectedItemData), more = value - WornParameter();
    ItemPointerParameterView->SetText(GameConfig::FormatNumber(value));
    std::string difference = GameConfig::FormatNumber(more);
    ItemPointerDifferenceView->SetText(more > 0 ? "+" + difference : more < 0 ? difference : "");
    ItemPointerDifferenceView->Colour = more > 0 ? BetterColour : WorseColour;
}
int TabbedShop::WornParameter() const {
    Ref<ShopPage> page = CurrentPage();
    for (const Ref<ShopItemView>& view : page->ItemViews())
        if (page->IsItemEquipped(*view->ItemData)) return ParameterOf(*view->ItemData);
    return 0;
}

// ---- Buying, equipping and upgrading it
bool TabbedShop::IsCounted() const {
    Ref<ShopPage> page = CurrentPage();
    Ref<ShopItemView> view = page ? page->GetItemView(_selectedItemData) : nullptr;
    return view && view->PurchaseType() == ShopItemPurchaseType::BuyCount;
}
ItemDeal TabbedShop::Deal() const {
    if (!_selectedItemData) return {};
    Ref<ShopPage> page = CurrentPage();
    if (!page || !page->IsItemSelectable(_selectedItemData)) return {.IsLocked = true};
    return ItemDeal::Of(*_selectedItemData, IsCounted());
}
void TabbedShop::UpdateControls() {
    ItemDeal deal = Deal();
    ShowDeal(deal);
    BuyVipButton->Obj().SetActive(deal.IsForClub);
    PurchasedEquipButton->Obj().SetActive(deal.CanTake && !CurrentPage()->IsItemEquipped(*_selectedItemData));
    PurchasedUpgradeButton->Obj().SetActive(deal.CanImprove);
}

void TabbedShop::OnBuySelected() {
    if (!Deal().CanBuy) return;
    Ref<ItemDataSO> item = _selectedItemData;
    Ref<ShopPage> page = CurrentPage();
    bool isCounted = IsCounted();
    if (!ItemDeal::TryBuy(*item, isCounted, Placement)) return;
    bool isPlaceInUse = isCounted && The<PlayerEquipment>->GetItemCount(page->GetItemSlotType(*item)) > 0;
    if (!isPlaceInUse) page->Equip(*item);
    if (Ref<ShopItemView> view = page->GetItemView(item)) view->OnPurchasedNotify();
}
void TabbedShop::OnEquipSelected() {
    if (!Deal().CanTake) return;
    CurrentPage()->Equip(*_selectedItemData);
    UpdateControls();
}

void TabbedShop::OnUpgradeSelected() {
    if (!Deal().CanImprove || std::exchange(_isDialogActive, true)) return;
    Ref<TabbedShop> self = this;
    Ref<ItemDataSO> item = _selectedItemData;
    auto release = [self] {
        if (!self) return;
        self->_isDialogActive = false;
        if (self->IsLive()) self->UpdateControls();
    };
    auto onBuilt = [self, item, release](bool isBuilt, const Ref<DialogPopup>& popup) {
        if (!isBuilt) {
            release();
            return LogError("Dialog can't load");
        }
        if (!self || !self->IsLive()) return World::Destroy(popup->Obj());  // the player has left the shop
        self->_dialogInstance = popup;
        popup->Obj().GetComponent<UpgradeItemDialog>()->SetData(item);
        popup->Show();
    };
    Zemko::UISystem::DialogPopupBuilder::TryBuildAsync(ItemDialogAsset, {}, onBuilt, release);
}
