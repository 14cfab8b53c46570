#include "game/ui/equipment/shops/TileShop.h"

#include "game/core/Services.h"
#include "game/economy/items/ItemAvailabilityService.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/ui/widgets/layout/RemoveEntry.h"

DESCRIBE(TileShop) {
    FIELDS(ItemsRoot, EquipButton);
    NEEDS(ItemsRoot, EquipButton);
    METHODS(OnBuySelected, OnEquipSelected);
}

// ---- Setup
void TileShop::Init(Ref<EquipmentPreviewController> previewController) {
    ItemShop::Init(previewController);
    EquipButton->Click.Add(this, &TileShop::OnEquipSelected);
}
void TileShop::OnEnabled() {
    if (!_previewController || !The<PlayerEquipment>) return;
    The<PlayerEquipment>->EquipChangedEvent.Add(this, &TileShop::OnEquipChanged);
    ItemAvailabilityService::UpdateEvent.Add(this, &TileShop::OnItemUpdated);
}
void TileShop::OnDisabled() {
    if (The<PlayerEquipment>) The<PlayerEquipment>->EquipChangedEvent.Remove(this, &TileShop::OnEquipChanged);
    ItemAvailabilityService::UpdateEvent.Remove(this, &TileShop::OnItemUpdated);
}

// ---- Tiles
void TileShop::RebuildItems() {
    for (const Ref<ShopItemView>& view : _itemViews)
        if (view) RemoveEntry(view->Obj());
    _itemViews.clear();
    BuildItems();
}
void TileShop::AddItemView(const Ref<ItemDataSO>& item, const Ref<Prefab>& tile) {
    auto view = tile->Instantiate(&ItemsRoot->Obj()).GetComponent<ShopItemView>();
    view->SetData(item);
    view->ClickEvent.Add(this, &TileShop::OnItemClicked);
    _itemViews.push_back(view);
}
Ref<ShopItemView> TileShop::GetItemView(const Ref<ItemDataSO>& item) const {
    auto view = std::ranges::find_if(_itemViews, [&](auto& tile) { return tile->ItemData == item; });
    return view == _itemViews.end() ? nullptr : *view;
}

// ---- The selection
void TileShop::Select(Ref<ItemDataSO> item) {
    _selectedItemData = item;
    UpdateView();
}
void TileShop::RefreshSelection() {
    Ref<ShopItemView> now = _selectedItemData ? GetItemView(_selectedItemData) : nullptr;
    if (now && now->CanBeSelected()) return UpdateView();
    auto find = [&](auto suits) {
        auto found = std::ranges::find_if(_itemViews,
                                          [&](auto& view) { return view->CanBeSelected() && suits(*view); });
        return found == _itemViews.end() ? nullptr : (*found)->ItemData;
    };
    Ref<ItemDataSO> worn = find([&](ShopItemView& view) { return IsEquipped(*view.ItemData); });
    Select(worn ? worn : find([](ShopItemView&) { return true; }));
}
void TileShop::OnItemClicked(Ref<ShopItemView> view) {
    if (view->CanBeSelected()) Select(view->ItemData);
}
void TileShop::OnItemUpdated(Ref<ItemDataSO> item) {
    if (item == _selectedItemData) UpdateView();
}

// ---- Buying and equipping it
ItemDeal TileShop::Deal() const {
    return _selectedItemData ? ItemDeal::Of(*_selectedItemData, false) : ItemDeal{};
}
void TileShop::UpdateView() {
    for (const Ref<ShopItemView>& view : _itemViews) {
        view->SetEquipped(IsEquipped(*view->ItemData));
        view->SetSelected(view->ItemData == _selectedItemData);
    }
    Preview(_selectedItemData);
    ItemDeal deal = Deal();
    ShowDeal(deal);
    EquipButton->Obj().SetActive(deal.CanTake && !IsEquipped(*_selectedItemData));
    OnUpdateControls(deal);
}
void TileShop::OnBuySelected() {
    Ref<ItemDataSO> item = _selectedItemData;
    if (item && ItemDeal::TryBuy(*item, false, Placement)) PutOnBought(item);
}
void TileShop::PutOnBought(const Ref<ItemDataSO>& item) {
    Equip(*item);
    if (Ref<ShopItemView> view = GetItemView(item)) view->OnPurchasedNotify();
}
void TileShop::OnEquipSelected() {
    if (Deal().CanTake) Equip(*_selectedItemData);
}
