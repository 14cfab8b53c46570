// What a mission's end pays beside its levels: the award for it. The map promises it; after the win it waits
// on the page of awards.
#pragma once
#include "engine/ui/text/Label.h"

class MissionSO;

class MissionPrizeView : public Component {
    COMPONENT(MissionPrizeView, Component)
public:
    Ref<SceneObject> Content;  // on while there is something to win, or to fetch
    Ref<Label> MoneyView, GoldView;
    bool IsWon = false;  // by the mission that is played

    void Show(const MissionSO& mission);

    void OnEnabled() override;
};
