// For an offer's dialog: shows the rewards as tiles, and gives them to the player.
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
