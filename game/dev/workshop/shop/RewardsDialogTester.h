// Shows a dialog with chosen rewards. The player doesn't get them.
#pragma once
#include "game/economy/rewards/RewardItem.h"

class RewardsDialogTester : public Component {
    COMPONENT(RewardsDialogTester, Component)
public:
    Ref<Prefab> DialogPrefab;  // with a RewardsDialog
    std::vector<GameRewards::RewardItem> RewardItems;

    void AddRewards();
};
