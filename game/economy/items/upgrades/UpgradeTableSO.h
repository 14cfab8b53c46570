// An item's upgrades: what each level costs, and the numbers that grow with it.
#pragma once
#include "game/economy/wallet/CurrencyTypes.h"

struct UpgradeableParameter {
    enum class ValueTypes { Int, Float, String };
    struct Item {  // for one level; only the field of the parameter's type is used
        int ValueI = 0;
        float ValueF = 0;
        std::string ValueS;
    };

    std::string PPKey, Name;
    ValueTypes ValueType = ValueTypes::Int;
    std::vector<Item> Items;

    // Levels past the last one have its value. Throws when the parameter is of another type.
    int GetValueI(int level) const;
    float GetValueF(int level) const;
    std::string GetValueS(int level) const;

private:
    Item At(int level, ValueTypes, const std::string& error) const;
};
ENUM(UpgradeableParameter::ValueTypes, Int, Float, String)
RECORD(UpgradeableParameter::Item, ValueI, ValueF, ValueS)
RECORD(UpgradeableParameter, PPKey, Name, ValueType, Items)

struct UpgradeStage {
    std::vector<GamePurchases::PriceItem> Prices;  // for reaching this level

    GamePurchases::PriceItem GetPrice(GamePurchases::CurrencyTypes) const;  // 0 Money when there is none
};
RECORD(UpgradeStage, Prices)

class UpgradeTableSO : public Asset {
    ASSET(UpgradeTableSO, Asset)
public:
    std::vector<UpgradeStage> Stages;  // one for each level
    std::vector<UpgradeableParameter> Parameters;

    int GetMaxLevel() const { return std::max(int(Stages.size()) - 1, 0); }
    bool CanUpgradeNext(int currentLevel) const { return currentLevel < GetMaxLevel(); }
    const UpgradeableParameter* GetParameter(std::string_view key) const;  // ignores case; null: none
    std::optional<int> TryGetValueI(std::string_view parameterKey, int level) const;
    std::optional<float> TryGetValueF(std::string_view parameterKey, int level) const;
};
