// A tier of a season: its points and its rewards.
#pragma once
#include "game/economy/rewards/RewardItem.h"

namespace BattlePassModule {

class BattlePassItemSO : public Asset {
    ASSET(BattlePassItemSO, Asset)
public:
    int RequiredPoints = 0;
    std::string Key;
    GameRewards::RewardItem FreeReward;
    bool FreeRewardBigFrame = false, FreeAutoEquip = false;
    GameRewards::RewardItem PremReward;
    bool PremRewardBigFrame = false, PremAutoEquip = false;
};

}  // namespace BattlePassModule
