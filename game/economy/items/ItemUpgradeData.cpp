#include "game/economy/items/ItemUpgradeData.h"

#include "engine/core/Text.h"
#include "game/core/Services.h"
#include "game/economy/items/ItemAvailabilityService.h"
#include "game/economy/items/ItemsRepository.h"
#include "game/economy/items/VariableType.h"

DESCRIBE(UpgradeTableSO) {
    FIELDS(Stages, Parameters);
}
DESCRIBE(VariableType) {
    FIELDS(ValueType, ValueI, ValueF, ValueS);
}

// ---- One parameter

UpgradeableParameter::Item UpgradeableParameter::At(int level, ValueTypes type,
                                                    const std::string& error) const {
    if (ValueType != type) throw std::runtime_error(error);
    if (Items.empty()) return {};
    return Items[size_t(std::clamp(level, 0, int(Items.size()) - 1))];
}
int UpgradeableParameter::GetValueI(int level) const {
    return At(level, ValueTypes::Int, PPKey + " Type is not int").ValueI;
}
float UpgradeableParameter::GetValueF(int level) const {
    return At(level, ValueTypes::Float, "Type is not float").ValueF;
}
std::string UpgradeableParameter::GetValueS(int level) const {
    return At(level, ValueTypes::String, "Type is not string").ValueS;
}

const UpgradeableParameter* UpgradeTableSO::GetParameter(std::string_view key) const {
    for (const UpgradeableParameter& parameter : Parameters)
        if (EqualsIgnoringCase(parameter.PPKey, key)) return &parameter;
    return nullptr;
}

std::optional<int> UpgradeTableSO::TryGetValueI(std::string_view key, int level) const {
    const UpgradeableParameter* parameter = GetParameter(key);
    return parameter ? std::optional(parameter->GetValueI(level)) : std::nullopt;
}
std::optional<float> UpgradeTableSO::TryGetValueF(std::string_view key, int level) const {
    const UpgradeableParameter* parameter = GetParameter(key);
    return parameter ? std::optional(parameter->GetValueF(level)) : std::nullopt;
}

GamePurchases::PriceItem UpgradeStage::GetPrice(GamePurchases::CurrencyTypes currency) const {
    for (const GamePurchases::PriceItem& price : Prices)
        if (price.Type == currency) return price;
    return {};
}

// ---- At the item's level

int ItemUpgradeData::GetUpgradeIndex(const ItemDataSO& item) const {
    return The<ItemAvailabilityService> ? The<ItemAvailabilityService>->GetUpgradeLevel(item) : 0;
}

bool ItemUpgradeData::HasTable() const {
    if (!UpgradeTable) LogError("UpgradeTable is null");
    return bool(UpgradeTable);
}
int ItemUpgradeData::GetUpgradeIndexPrev(const ItemDataSO& item) const {
    int level = GetUpgradeIndex(item);
    return HasTable() ? std::max(level - 1, 0) : level;
}
int ItemUpgradeData::GetUpgradeIndexNext(const ItemDataSO& item) const {
    return GetUpgradeIndex(item) + (CanNextUpgrade(item) ? 1 : 0);
}
bool ItemUpgradeData::CanNextUpgrade(const ItemDataSO& item) const {
    return HasTable() && UpgradeTable->CanUpgradeNext(GetUpgradeIndex(item));
}
const UpgradeStage* ItemUpgradeData::GetUpgradeStage(int index) const {
    if (!UpgradeTable || index < 0 || size_t(index) >= UpgradeTable->Stages.size()) return nullptr;
    return &UpgradeTable->Stages[size_t(index)];
}
void ItemUpgradeData::SetUpgradeLevel(ItemDataSO& item, int levelIndex) const {
    The<ItemAvailabilityService>->SetUpgradeLevel(item, levelIndex);
}

const UpgradeableParameter* ItemUpgradeData::Find(const ItemDataSO& item, std::string_view key) const {
    if (!UpgradeTable) return nullptr;
    const UpgradeableParameter* parameter = UpgradeTable->GetParameter(key);
    if (!parameter) LogInfo("<color=cyan>Parameter {0} not found {1}</color>", key, item.Key);
    return parameter;
}

int ItemUpgradeData::GetParameterI(const ItemDataSO& item, std::string_view key, int otherwise,
                                   int level) const {
    const UpgradeableParameter* parameter = Find(item, key);
    return parameter ? parameter->GetValueI(level < 0 ? GetUpgradeIndex(item) : level) : otherwise;
}
float ItemUpgradeData::GetParameterF(const ItemDataSO& item, std::string_view key, float otherwise,
                                     int level) const {
    const UpgradeableParameter* parameter = Find(item, key);
    return parameter ? parameter->GetValueF(level < 0 ? GetUpgradeIndex(item) : level) : otherwise;
}
std::string ItemUpgradeData::GetParameterS(const ItemDataSO& item, std::string_view key,
                                           std::string otherwise, int level) const {
    const UpgradeableParameter* parameter = Find(item, key);
    return parameter ? parameter->GetValueS(level < 0 ? GetUpgradeIndex(item) : level) : otherwise;
}
