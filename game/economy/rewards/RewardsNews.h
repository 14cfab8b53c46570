// Whoever pays raises this with the template of a dialog; the interface shows it. Rules know no screens.
#pragma once
#include "game/economy/rewards/RewardItem.h"

namespace GameRewards {

inline Event<Ref<Prefab>, std::vector<RewardData>> ShowRewardsEvent;

}  // namespace GameRewards
