#include "game/economy/rewards/RewardItem.h"

namespace GameRewards {

DESCRIBE(RewardItemSO) {
    FIELDS(Data);
}

RewardData RewardItem::GetReward() const {
    RewardData reward = GetReferenceReward();
    reward.Purpose = Purpose;
    reward.Count = Count;
    return reward;
}

}  // namespace GameRewards
