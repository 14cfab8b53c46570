// Gives the player a reward. The placement tells the statistics where it came from.
#pragma once
#include "game/economy/rewards/RewardItem.h"

namespace GameRewards {

struct RewardDataApplyer {
    static void ApplyReward(const RewardData&, const std::string& placement);
    static void ApplyCurrency(const RewardData&, const std::string& placement);
    static void ApplyItem(const RewardData&);
    static void ApplyItemCount(const RewardData&);
    static void ApplyProgress(const RewardData&, const std::string& placement);
};

}  // namespace GameRewards
