// In an offer's dialog: what the player gets, as tiles, and the giving of it.
#pragma once
#include "game/ui/rewards/RewardsBlockView.h"

class OfferRewards : public Component {
    COMPONENT(OfferRewards, Component)
public:
    std::vector<GameRewards::RewardItem> Rewards;
    std::string Placement = "offer";
    Ref<RewardsBlockView> Block;
    Ref<Prefab> RewardItemViewTemplate;  // with a RewardItemView

    void Give();

    void OnStarted() override;
};
