// The numbers of an item that grow with its upgrades.
#pragma once
#include "game/economy/wallet/CurrencyTypes.h"

class ItemDataSO;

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

struct ItemUpgradeData {
    Ref<UpgradeTableSO> UpgradeTable;

    bool IsUpgradeable() const { return bool(UpgradeTable); }

    // The levels that the player has reached, had before, and may reach next.
    int GetUpgradeIndex(const ItemDataSO&) const;
    int GetUpgradeIndexPrev(const ItemDataSO&) const;
    int GetUpgradeIndexNext(const ItemDataSO&) const;
    bool CanNextUpgrade(const ItemDataSO&) const;
    const UpgradeStage* GetUpgradeStage(int index) const;  // null past the last
    const UpgradeStage* GetUpgradeStage(const ItemDataSO& item) const {
        return GetUpgradeStage(GetUpgradeIndex(item));
    }
    void SetUpgradeLevel(ItemDataSO&, int levelIndex) const;

    // A level below 0 means the one that the player has reached.
    int GetParameterI(const ItemDataSO&, std::string_view key, int otherwise, int level = -1) const;
    float GetParameterF(const ItemDataSO&, std::string_view key, float otherwise, int level = -1) const;
    std::string GetParameterS(const ItemDataSO&, std::string_view key, std::string otherwise,
                              int level = -1) const;

private:
    bool HasTable() const;  // else it is an error to ask for levels
    const UpgradeableParameter* Find(const ItemDataSO&, std::string_view key) const;
};
RECORD(ItemUpgradeData, UpgradeTable)
