#include "game/economy/rewards/RewardItem.h"

#include "game/core/Services.h"
#include "game/economy/items/ItemsRepository.h"
#include "game/economy/purchases/PurchasesManager.h"

namespace GameRewards {

DESCRIBE(RewardItemSO) {
    FIELDS(Data);
}

bool RewardData::IsItemValid() const {
    return ItemRef || !ItemKey.empty();
}
std::string RewardData::GetItemKey() const {
    return ItemRef ? ItemRef->Key : ItemKey;
}
Ref<ItemDataSO> RewardData::GetItemData() const {
    return ItemRef ? ItemRef : ItemsRepository::GetFromKey(ItemKey);
}
bool RewardData::IsOwned() const {
    auto purchases = The<Zemko::PurchasesSystem::PurchasesManager>;  // null in a scene that is opened alone
    return IsItemValid() && ItemType == RewardTypes::Item && Has(ItemAction, ItemActions::Buy) && purchases &&
           purchases->IsPurchased(GetItemKey());
}

RewardData RewardItem::GetReward() const {
    RewardData reward = GetReferenceReward();
    reward.Purpose = Purpose;
    reward.Count = Count;
    return reward;
}
std::vector<RewardData> GetRewards(const std::vector<RewardItem>& items) {
    std::vector<RewardData> rewards;
    for (const RewardItem& item : items) rewards.push_back(item.GetReward());
    return rewards;
}

}  // namespace GameRewards
