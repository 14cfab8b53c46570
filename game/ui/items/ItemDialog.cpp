#include "game/ui/items/ItemDialog.h"

#include "game/app/config/GameConfig.h"
#include "game/economy/items/upgrades/UpgradeTableSO.h"
#include "game/ui/items/UpgradeParameterView.h"
#include "game/ui/widgets/layout/RemoveEntry.h"

DESCRIBE(ItemDialog) {
    FIELDS(NameView, RarityView, IconView, ParameterViewTemplate, ParemetersContent);
    NEEDS(NameView, RarityView, IconView, ParameterViewTemplate, ParemetersContent);
}

bool ItemDialog::IsMax() const {
    return !GetItem->Upgrades.IsUpgradeable() || !GetItem->Upgrades.CanNextUpgrade(*GetItem);
}
void ItemDialog::ShowItem() {
    const ItemShopData& shop = GetItem->ShopData;
    NameView->SetText(shop.Name);
    RarityView->SetText(NameOf(shop.RarityType));
    RarityView->Colour = shop.GetRarityColor();
    IconView->Sprite = shop.Icon;
}

std::string ItemDialog::GetNameText(const UpgradeableParameter& parameter) const {
    return parameter.Name.empty() ? parameter.PPKey : parameter.Name;
}
std::string ItemDialog::GetValueText(const UpgradeableParameter& parameter, int level) const {
    switch (parameter.ValueType) {
        case UpgradeableParameter::ValueTypes::Int:
            return GameConfig::FormatNumber(parameter.GetValueI(level));
        case UpgradeableParameter::ValueTypes::Float:
            return GameConfig::FormatDecimals(parameter.GetValueF(level));
        default: return parameter.GetValueS(level);
    }
}

void ItemDialog::ClearStats() {
    for (const Ref<UpgradeParameterView>& row : _rows)
        if (row) RemoveEntry(row->Obj());
    _rows.clear();
}
void ItemDialog::CreateParameterView(const UpgradeableParameter& parameter) {
    const ItemUpgradeData& upgrades = GetItem->Upgrades;
    int now = upgrades.GetUpgradeIndex(*GetItem), next = upgrades.GetUpgradeIndexNext(*GetItem);
    SceneObject& object = ParameterViewTemplate->Instantiate(&ParemetersContent->Obj());
    auto row = object.GetComponent<UpgradeParameterView>();
    std::string value = GetValueText(parameter, now);
    row->SetData(GetNameText(parameter), value, now == next ? "MAX" : GetNextValueText(parameter, now, next));
    bool isBetter = value != GetValueText(parameter, next);
    if (!isBetter) row->NextValueView->Colour = row->ValueView->Colour;
    if (_rows.size() % 2 == 0) row->Select();
    else row->Deselect();
    _rows.push_back(row);
}
