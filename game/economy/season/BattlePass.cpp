#include "game/economy/season/BattlePass.h"

#include <climits>

namespace BattlePassModule {

void BattlePass::SetPurchased(bool value) {
    if (_isPurchased == value) return;
    _isPurchased = value;
    ChangedEvent.Raise();
}

// ---- Points
void BattlePass::AddPoints(int points) {
    int previous = _data.ExistsPoints;
    _data.ExistsPoints = int(std::clamp<int64_t>(int64_t(previous) + points, INT_MIN, INT_MAX));
    if (NewItemsCount(previous, _data.ExistsPoints) > 0) OpenRewardEvent.Raise("none");
    ChangedEvent.Raise();
}
void BattlePass::ResetPoints() {
    _data.ExistsPoints = 0;
    ChangedEvent.Raise();
}
int BattlePass::NewItemsCount(int previous, int now) const {
    return int(
        std::count_if(Config->Items.begin(), Config->Items.end(), [&](const Ref<BattlePassItemSO>& tier) {
            return tier && tier->RequiredPoints > previous && tier->RequiredPoints <= now;
        }));
}

// ---- Rewards
static std::string ClaimOf(const std::string& itemKey, RewardIndexs index) {
    return itemKey + "_" + std::to_string(int(index));
}
bool BattlePass::IsRewardTaken(const std::string& itemKey, RewardIndexs index) const {
    const auto& claims = _data.ClaimedRewards;
    return !itemKey.empty() &&
           std::find(claims.begin(), claims.end(), ClaimOf(itemKey, index)) != claims.end();
}
bool BattlePass::HasUnclaimed() const {
    return std::ranges::any_of(Config->Items, [&](const Ref<BattlePassItemSO>& tier) {
        bool isReached = tier && tier->RequiredPoints <= _data.ExistsPoints;
        return isReached && (!IsRewardTaken(tier->Key, RewardIndexs::Free) ||
                             (_isPurchased && !IsRewardTaken(tier->Key, RewardIndexs::Prem)));
    });
}
void BattlePass::SetRewardTaken(bool state, const std::string& itemKey, RewardIndexs index) {
    if (itemKey.empty() || IsRewardTaken(itemKey, index) == state) return;
    if (state) _data.ClaimedRewards.push_back(ClaimOf(itemKey, index));
    else std::erase(_data.ClaimedRewards, ClaimOf(itemKey, index));
}
void BattlePass::TakeReward(const std::string& itemKey, RewardIndexs index, const std::string& placement) {
    if (IsRewardTaken(itemKey, index)) return;
    SetRewardTaken(true, itemKey, index);
    ChangedEvent.Raise();  // this saves the claim before the reward is given
    TakeRewardEvent.Raise(itemKey, index, placement);
}
void BattlePass::ResetRewards() {
    _data.ClaimedRewards.clear();
    ChangedEvent.Raise();
}

}  // namespace BattlePassModule
