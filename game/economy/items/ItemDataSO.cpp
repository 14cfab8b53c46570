#include "game/economy/items/ItemsRepository.h"
#include "game/economy/items/upgrades/UpgradeTableSO.h"

DESCRIBE(ItemDataSO) {
    FIELDS(Key, Icon, Prefab, StaticParameters, StaticData, ShopData, Upgrades);
}

template <class T>
static const T* FindByKey(const std::vector<T>& entries, std::string_view key) {
    auto found = std::find_if(entries.begin(), entries.end(), [&](const T& it) { return it.Key == key; });
    return found == entries.end() ? nullptr : &*found;
}
const StaticParameter* ItemDataSO::GetStaticParameter(std::string_view key) const {
    return FindByKey(StaticParameters, key);
}
const StaticData* ItemDataSO::GetStaticData(std::string_view key) const {
    return FindByKey(StaticData, key);
}

// ---- Fixed numbers
static void Expect(const StaticParameter& parameter, StaticParameter::ValueTypes type) {
    if (parameter.ValueType != type)
        throw std::runtime_error(
            Format("Incorrect type, get {0} when type is {1}", NameOf(type), NameOf(parameter.ValueType)));
}
template <>
int StaticParameter::GetValue<int>() const {
    Expect(*this, ValueTypes::Int);
    return ValueI;
}
template <>
float StaticParameter::GetValue<float>() const {
    Expect(*this, ValueTypes::Float);
    return ValueF;
}
template <>
std::string StaticParameter::GetValue<std::string>() const {
    Expect(*this, ValueTypes::String);
    return ValueS;
}

// ---- Rarities
Colour ItemShopData::GetRarityColor() const {
    Ref<ItemRarityConfigSO> rarities = ItemsRepository::GetRarityConfig();
    return rarities ? rarities->GetColor(RarityType) : Colour{1, 1, 1, 1};
}
