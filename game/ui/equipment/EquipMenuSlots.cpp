#include "game/ui/equipment/EquipMenuSlots.h"

#include "engine/core/text/Utf8.h"
#include "game/app/config/GameConfig.h"
#include "game/core/Services.h"
#include "game/economy/owned/PlayerEquipment.h"

DESCRIBE(EquipMenuSlot) {
    FIELDS(Empty, Filled, Locked, IconView, RarityFrame, RarityFrames, NameView);
    NEEDS(Empty, Filled, IconView, RarityFrame, RarityFrames);
}
DESCRIBE(EquipMenu_WeaponSlot) {
    FIELDS(PowerView);
    NEEDS(PowerView);
}
DESCRIBE(EquipMenu_ItemSlot) {
    FIELDS(CounterView);
}
DESCRIBE(EquipMenu_OutfitSlot) {
    FIELDS(HealthParamView);
}

void EquipMenuSlot::Show(Ref<ItemDataSO> item) {
    _data = item;
    UpdateData();
}
void EquipMenuSlot::SetLocked(bool locked) {
    _locked = locked;
    UpdateData();
}

void EquipMenuSlot::UpdateData() {
    bool isFilled = _data && !_locked;
    Empty->SetActive(!_data && !_locked);
    Filled->SetActive(isFilled);
    if (Locked) Locked->SetActive(_locked);
    if (!isFilled) return;
    const ItemShopData& shop = _data->ShopData;
    IconView->Sprite = shop.Icon;
    if (NameView) NameView->SetText(shop.Name);
    if (shop.RarityType != ItemRarityTypes::NONE)
        RarityFrame->Sprite = RarityFrames->GetSafe(int(shop.RarityType));
    OnUpdateData(*_data);
}

void EquipMenu_WeaponSlot::OnUpdateData(ItemDataSO& item) {
    PowerView->SetText(GameConfig::FormatNumber(Cast<WeaponDataSO>(&item)->GetTotalDamage()));
}
void EquipMenu_ItemSlot::OnUpdateData(ItemDataSO& item) {
    if (NameView) NameView->SetText(ToUpperUtf8(item.ShopData.Name));
    if (CounterView) CounterView->SetText(std::to_string(The<PlayerEquipment>->GetItemCount(item.Key)));
}
void EquipMenu_OutfitSlot::OnUpdateData(ItemDataSO& item) {
    if (!HealthParamView) return;
    int health = Cast<OutfitDataSO>(&item)->GetHealth(-1);
    HealthParamView->SetActive(health > 0);
    HealthParamView->GetComponentInChildren<Label>(Inactive::Include)->SetText(std::to_string(health));
}
