// Allows or forbids rewarded videos for the whole game.
#pragma once

class RewardAdsController : public Component {
    COMPONENT(RewardAdsController, Component)
public:
    void Init();  // any later controller destroys itself
    void SetCanLoad(bool canLoad);
};
