/*
 * Shows the whole list of skins as tiles and keeps the selection on the worn one, both on opening
 * and after the equipment changes. Whether a skin is worn is decided by comparing its key with the
 * saved one.
 */
#include "game/ui/equipment/shops/BodyShop.h"

#include "game/core/Services.h"
#include "game/economy/items/ClothSkinDataSO.h"
#include "game/economy/owned/PlayerEquipment.h"

DESCRIBE(BodyShop) {
    FIELDS(BodySkinsList, SkinViewTemplate, EquipedLabel);
    NEEDS(BodySkinsList, SkinViewTemplate, EquipedLabel);
}

void BodyShop::Init(Ref<EquipmentPreviewController> previewController) {
    TileShop::Init(previewController);
    // Takes a skin that was only tried off the soldier when the shop closes.
    ScreenView().HidingEvent.Add(previewController.Get(), &EquipmentPreviewController::ResetBodySkin);
}
void BodyShop::OnOpen(EquipmentViewState) {
    ScreenView().Show();
    // The tiles are built before one of them is selected.
    RebuildItems();
    SelectWorn();
}
void BodyShop::BuildItems() {
    for (const Ref<ItemDataSO>& skin : BodySkinsList->Items) AddItemView(skin, SkinViewTemplate);
}

void BodyShop::SelectWorn() {
    auto isWorn = [&](const Ref<ItemDataSO>& skin) { return IsEquipped(*skin); };
    auto worn = std::ranges::find_if(BodySkinsList->Items, isWorn);
    // If the worn skin is not in the list, nothing is selected.
    Select(worn == BodySkinsList->Items.end() ? nullptr : *worn);
}
void BodyShop::Preview(const Ref<ItemDataSO>& skin) {
    _previewController->PreviewBodySkin(Cast<ClothSkinDataSO>(skin.Get()));
}

bool BodyShop::IsEquipped(const ItemDataSO& skin) const {
    return The<PlayerEquipment>->GetSkin() == skin.Key;
}
void BodyShop::Equip(const ItemDataSO& skin) {
    The<PlayerEquipment>->SetSkin(skin.Key);
}
void BodyShop::OnUpdateControls(const ItemDeal& deal) {
    // CanTake is tested first and must be false when nothing is selected, since the second test
    // reads the selected item.
    EquipedLabel->SetActive(deal.CanTake && IsEquipped(*_selectedItemData));
}
