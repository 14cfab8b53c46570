// Allows or forbids rewarded videos for the whole game.
#pragma once

class RewardAdsController : public Component {
    COMPONENT(RewardAdsController, Component)
public:
    void Init();  // the first one stays
    void SetCanLoad(bool canLoad);
};
