#include "game/economy/items/upgrades/ItemUpgradeData.h"

#include "game/core/Services.h"
#include "game/economy/items/ItemAvailabilityService.h"
#include "game/economy/items/ItemDataSO.h"
#include "game/economy/items/upgrades/UpgradeTableSO.h"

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
