// The numbers of an item that grow with its upgrades.
#pragma once

class ItemDataSO;
class UpgradeTableSO;
struct UpgradeStage;
struct UpgradeableParameter;

struct ItemUpgradeData {
    Ref<UpgradeTableSO> UpgradeTable;

    bool IsUpgradeable() const { return bool(UpgradeTable); }

    // The current, the previous and the next upgrade level.
    int GetUpgradeIndex(const ItemDataSO&) const;
    int GetUpgradeIndexPrev(const ItemDataSO&) const;
    int GetUpgradeIndexNext(const ItemDataSO&) const;
    bool CanNextUpgrade(const ItemDataSO&) const;
    const UpgradeStage* GetUpgradeStage(int index) const;  // null past the last
    const UpgradeStage* GetUpgradeStage(const ItemDataSO& item) const {
        return GetUpgradeStage(GetUpgradeIndex(item));
    }
    void SetUpgradeLevel(ItemDataSO&, int levelIndex) const;

    // A level below 0 means the current one.
    int GetParameterI(const ItemDataSO&, std::string_view key, int otherwise, int level = -1) const;
    float GetParameterF(const ItemDataSO&, std::string_view key, float otherwise, int level = -1) const;
    std::string GetParameterS(const ItemDataSO&, std::string_view key, std::string otherwise,
                              int level = -1) const;

private:
    bool HasTable() const;  // logs an error if not
    const UpgradeableParameter* Find(const ItemDataSO&, std::string_view key) const;
};
RECORD(ItemUpgradeData, UpgradeTable)
