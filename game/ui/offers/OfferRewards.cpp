#include "game/ui/offers/OfferRewards.h"

#include "game/economy/rewards/RewardDataApplyer.h"

DESCRIBE(OfferRewards) {
    FIELDS(Rewards, Placement, Block, RewardItemViewTemplate);
    NEEDS(Block, RewardItemViewTemplate);
    METHODS(Give);
}

void OfferRewards::OnStarted() {
    for (const GameRewards::RewardItem& reward : Rewards)
        Block->AddNewItem(RewardItemViewTemplate)->SetData(reward.GetReward());
}
void OfferRewards::Give() {
    for (const GameRewards::RewardItem& reward : Rewards)
        GameRewards::RewardDataApplyer::ApplyReward(reward.GetReward(), Placement);
}
