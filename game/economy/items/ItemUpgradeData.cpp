#include "game/economy/items/ItemUpgradeData.h"

#include "game/core/Text.h"
#include "game/economy/items/ItemAvailabilityService.h"
#include "game/economy/items/ItemsRepository.h"

DESCRIBE(UpgradeTableSO) {
    FIELDS(Stages, Parameters);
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

// ---- At the item's level

int ItemUpgradeData::GetUpgradeIndex(const ItemDataSO& item) const {
    return ItemsRepository::Availability ? ItemsRepository::Availability->GetUpgradeLevel(item) : 0;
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
