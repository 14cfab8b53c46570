// A season: its tiers and their rewards.
#pragma once
#include "game/core/save/records/BattlePassData.h"
#include "game/economy/rewards/GameRewards.h"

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

class BattlePassDataSO : public Asset {
    ASSET(BattlePassDataSO, Asset)
public:
    int UnlockLevelIndex = 11;  // offered from this level of the campaign on
    BattlePassModule::BattlePassData DefaultData;
    std::vector<Ref<BattlePassModule::BattlePassItemSO>> Items;  // with growing points
};
