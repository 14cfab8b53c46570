// What the game hands out: money, things, progress.
#pragma once
#include "game/economy/items/ItemDataSO.h"
#include "game/economy/wallet/CurrencyTypes.h"

namespace GameRewards {

struct RewardData {
    enum class RewardTypes { None, Currency, Item, Progress };
    enum class ProgressTypes { None, UserExp, BattlePassPoint, Energy };
    enum class ItemActions { None = 0, Unhide = 2, Unlock = 4, Buy = 8, AddCount = 16, Custom = 32 };

    std::string Name, Description, Purpose;
    bool CanIncrease = false;  // a video may multiply it
    int Count = 0;
    Ref<Sprite> Icon;
    ItemRarityTypes RarityType = ItemRarityTypes::COMMON;
    RewardTypes ItemType = RewardTypes::None;
    GamePurchases::CurrencyTypes CurrencyType = GamePurchases::CurrencyTypes::Money;
    ProgressTypes ProgressType = ProgressTypes::None;
    std::string ItemKey;
    Ref<ItemDataSO> ItemRef;  // takes precedence over the key
    ItemActions ItemAction = ItemActions::None;
    std::string ItemCustomAction;

    bool Is(GamePurchases::CurrencyTypes currency) const {
        return ItemType == RewardTypes::Currency && CurrencyType == currency;
    }
    bool IsItemValid() const;  // it names an item
    std::string GetItemKey() const;
    Ref<ItemDataSO> GetItemData() const;  // null when the catalogue doesn't know it
    bool IsOwned() const;                 // an item that is bought only once, and that the player has
};
ENUM(RewardData::RewardTypes, None, Currency, Item, Progress)
ENUM(RewardData::ProgressTypes, None, UserExp, BattlePassPoint, Energy)
FLAGS(RewardData::ItemActions, None, Unhide, Unlock, Buy, AddCount, Custom)
RECORD(RewardData, Name, Description, Purpose, CanIncrease, Count, Icon, RarityType, ItemType, CurrencyType,
       ProgressType, ItemKey, ItemRef, ItemAction, ItemCustomAction)

class RewardItemSO : public Asset {
    ASSET(RewardItemSO, Asset)
public:
    RewardData Data;
};

// How screens and tables refer to a reward.
struct RewardItem {
    Ref<RewardItemSO> Reference;
    RewardData ReferenceCustom;  // used when there is no Reference
    std::string Purpose;
    int Count = 0;

    RewardData GetReferenceReward() const { return Reference ? Reference->Data : ReferenceCustom; }
    RewardData GetReward() const;  // always with this RewardItem's own purpose and count
};
RECORD(RewardItem, Reference, ReferenceCustom, Purpose, Count)

std::vector<RewardData> GetRewards(const std::vector<RewardItem>&);

}  // namespace GameRewards
