// The award for completing a mission, on top of the pay for its levels. The map announces it; after the win
// the player claims it on the page of awards.
#pragma once
#include "engine/ui/text/Label.h"

class MissionSO;

class MissionPrizeView : public Component {
    COMPONENT(MissionPrizeView, Component)
public:
    Ref<SceneObject> Content;  // shown while there is an award to win or to claim
    Ref<Label> MoneyView, GoldView;
    bool IsWon = false;  // true after a win: shows the award of the mission just played

    void Show(const MissionSO& mission);

    void OnEnabled() override;
};
