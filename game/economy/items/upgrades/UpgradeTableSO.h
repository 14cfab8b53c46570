// An item's upgrades: what each level costs, and the numbers that grow with it.
#pragma once
#include "game/economy/wallet/CurrencyTypes.h"

struct UpgradeableParameter {
    enum class ValueTypes { Int, Float, String };
    struct Item {  // of one level; the column of the parameter's type counts
        int ValueI = 0;
        float ValueF = 0;
        std::string ValueS;
    };

    std::string PPKey, Name;
    ValueTypes ValueType = ValueTypes::Int;
    std::vector<Item> Items;

    // Past the last level the last one counts. Throws when the parameter is of another type.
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
    std::vector<GamePurchases::PriceItem> Prices;  // of reaching this level

    GamePurchases::PriceItem GetPrice(GamePurchases::CurrencyTypes) const;  // of no money when it has none
};
RECORD(UpgradeStage, Prices)

class UpgradeTableSO : public Asset {
    ASSET(UpgradeTableSO, Asset)
public:
    std::vector<UpgradeStage> Stages;  // one for each level
    std::vector<UpgradeableParameter> Parameters;

    int GetMaxLevel() const { return std::max(int(Stages.size()) - 1, 0); }
    bool CanUpgradeNext(int currentLevel) const { return currentLevel < GetMaxLevel(); }
    const UpgradeableParameter* GetParameter(std::string_view key) const;  // whatever its case; null: none
    std::optional<int> TryGetValueI(std::string_view parameterKey, int level) const;
    std::optional<float> TryGetValueF(std::string_view parameterKey, int level) const;
};
