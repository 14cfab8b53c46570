#include "game/economy/items/upgrades/UpgradeTableSO.h"

#include "engine/core/text/Text.h"

DESCRIBE(UpgradeTableSO) {
    FIELDS(Stages, Parameters);
}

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
