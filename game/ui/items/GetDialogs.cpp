#include "game/ui/items/GetDialogs.h"

#include "game/app/config/GameConfig.h"
#include "game/core/Services.h"
#include "game/economy/items/upgrades/UpgradeTableSO.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/economy/purchases/ItemDeal.h"
#include "game/services/analytics/AnalyticsHub.h"
#include "game/ui/dialogs/DialogPopup.h"

using GamePurchases::CurrencyTypes;

DESCRIBE(GetItemDialog) {
    FIELDS(UpgradeBlockRoot, CurrentLevelView, CurrentPowerView, UpgradeLevelView, UpgradePowerView,
           BuyButtonGold, BuyButtonMoney, _placement);
    NEEDS(CurrentLevelView, UpgradeLevelView, BuyButtonGold, BuyButtonMoney);
    METHODS(BuyClick, HideDialog);
}
DESCRIBE(GetWeaponDialog) {}
DESCRIBE(GetOutfitDialog) {}

void GetItemDialog::OnCreated() {
    BuyButtonGold->GetButton()->Click.Add(this, &GetItemDialog::BuyClick);
    BuyButtonMoney->GetButton()->Click.Add(this, &GetItemDialog::BuyClick);
}
void GetItemDialog::HideDialog() {
    if (auto popup = Obj().GetComponentInParent<Zemko::UISystem::DialogPopup>()) popup->Hide();
}

// ---- What it shows
void GetItemDialog::Offer(Ref<ItemDataSO> item) {
    GetItem = item;
    UpdateView();
}
void GetItemDialog::UpdateView() {
    ShowItem();
    auto levelText = [](int level) { return Format("LEVEL {0}", level + 1); };
    const ItemUpgradeData& upgrades = GetItem->Upgrades;
    CurrentLevelView->SetText(levelText(upgrades.GetUpgradeIndex(*GetItem)));
    if (CurrentPowerView) CurrentPowerView->SetText("");
    UpgradeLevelView->SetText(IsMax() ? "MAX" : levelText(upgrades.GetUpgradeIndexNext(*GetItem)));
    if (UpgradePowerView) UpgradePowerView->SetText(IsMax() ? "MAX" : "");

    const GamePurchases::PriceItem& price = GetItem->ShopData.Price;
    for (const Ref<ButtonContent>& button : {BuyButtonGold, BuyButtonMoney}) {
        button->Obj().SetActive((price.Type == CurrencyTypes::Gold) == (button == BuyButtonGold));
        button->SetText(GameConfig::FormatNumber(price.Value));
    }
    UpdateStats();
}
void GetItemDialog::UpdateStats() {
    ClearStats();
    if (const Ref<UpgradeTableSO>& table = GetItem->Upgrades.UpgradeTable)
        for (const UpgradeableParameter& parameter : table->Parameters) CreateParameterView(parameter);
}
std::string GetItemDialog::GetNextValueText(const UpgradeableParameter& parameter, int level,
                                            int nextLevel) const {
    float delta = 0;
    if (parameter.ValueType == UpgradeableParameter::ValueTypes::Int)
        delta = float(parameter.GetValueI(nextLevel) - parameter.GetValueI(level));
    if (parameter.ValueType == UpgradeableParameter::ValueTypes::Float)
        delta = parameter.GetValueF(nextLevel) - parameter.GetValueF(level);
    std::string text = GameConfig::FormatDecimals(std::abs(delta));
    return text == "0" ? "" : (delta > 0 ? "+ " : "- ") + text;
}

// ---- Buying
void GetItemDialog::TryBuy() {
    if (ItemDeal::TryBuyOffered(*GetItem, false, _placement)) OnPurchased();
    else OnPurchaseFail();
}

void GetWeaponDialog::SetData(Ref<WeaponDataSO> item, EquipmentSlots slot) {
    TargetSlot = slot;
    Offer(item);
}
void GetWeaponDialog::OnPurchased() {
    The<PlayerEquipment>->SetItemToSlot(GetItem->Key, TargetSlot);
    HideDialog();
    AnalyticsHub::get_weapon(*GetItem, "buy", "weapon_dialog");
}

void GetOutfitDialog::SetData(Ref<OutfitDataSO> item, OutfitTypes slot) {
    TargetSlot = slot;
    Offer(item);
}
void GetOutfitDialog::OnPurchased() {
    The<PlayerEquipment>->SetOutfit(GetItem->Key, TargetSlot);
    HideDialog();
    AnalyticsHub::get_equipment(*GetItem, "buy", "outfit_dialog");
}
