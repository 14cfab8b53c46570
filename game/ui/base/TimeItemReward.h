// Pays the player for what has grown, and says how much there is.
#pragma once
#include "engine/ui/text/Label.h"
#include "game/economy/rewards/RewardItem.h"
#include "game/economy/rewards/TimeItem.h"

class TimeItemReward : public Component {
    COMPONENT(TimeItemReward, Component)
public:
    Ref<TimeItem> Source;
    GameRewards::RewardItem Reward;       // for each one
    std::string Placement;                // for the statistics
    std::vector<Ref<SceneObject>> Shown;  // while there is any
    Ref<Label> CountView;
    std::string CountText = "{0} / {1}";  // how many, of how many at most
    Hook<int> PaidEvent;                  // how many he got

    void Pay();

    void OnEnabled() override;
    void OnDisabled() override { Source->CountUpdateEvent.Remove(this, &TimeItemReward::ShowCount); }

private:
    void ShowCount();
};
