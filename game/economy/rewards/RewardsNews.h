// Raised with a dialog's template to show rewards. The interface opens it: economy code knows no screens.
#pragma once
#include "game/economy/rewards/RewardItem.h"

namespace GameRewards {

inline Event<Ref<Prefab>, std::vector<RewardData>> ShowRewardsEvent;

}  // namespace GameRewards
