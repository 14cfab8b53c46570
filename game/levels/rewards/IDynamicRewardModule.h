// Anything that pays the player at a level's end.
#pragma once
#include "game/economy/rewards/RewardItem.h"

class IDynamicRewardModule {
public:
    virtual ~IDynamicRewardModule() = default;
    virtual std::optional<std::vector<GameRewards::RewardData>> TryGetRewards(bool isWon) = 0;
};
