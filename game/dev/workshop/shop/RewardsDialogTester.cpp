#include "game/dev/workshop/shop/RewardsDialogTester.h"

#include "game/ui/rewards/RewardsDialog.h"

DESCRIBE(RewardsDialogTester) {
    FIELDS(DialogPrefab, RewardItems);
    METHODS(AddRewards);
}

void RewardsDialogTester::AddRewards() {
    RewardsDialog::Rewards rewards;
    for (const GameRewards::RewardItem& item : RewardItems) rewards.push_back(item.GetReward());
    RewardsDialog::Show(DialogPrefab, rewards);
}
