#include "game/dev/workshop/shop/RewardsDialogTester.h"

#include "game/ui/rewards/RewardsDialog.h"

DESCRIBE(RewardsDialogTester) {
    FIELDS(DialogPrefab, RewardItems);
    NEEDS(DialogPrefab);
    METHODS(AddRewards);
}

void RewardsDialogTester::AddRewards() {
    RewardsDialog::Show(DialogPrefab, GameRewards::GetRewards(RewardItems));
}
