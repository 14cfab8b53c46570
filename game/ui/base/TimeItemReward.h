// Pays the player for the items that a TimeItem has produced, and shows how many are waiting.
#pragma once
#include "engine/ui/text/Label.h"
#include "game/economy/rewards/RewardItem.h"
#include "game/economy/rewards/TimeItem.h"

class TimeItemReward : public Component {
    COMPONENT(TimeItemReward, Component)
public:
    Ref<TimeItem> Source;
    GameRewards::RewardItem Reward;       // for each item
    std::string Placement;                // where it was paid, for the statistics
    std::vector<Ref<SceneObject>> Shown;  // shown while items are waiting
    Ref<Label> CountView;
    std::string CountText = "{0} / {1}";  // the waiting items, and the most there can be
    Hook<int> PaidEvent;                  // the number of items that were paid

    void Pay();

    void OnEnabled() override;
    void OnDisabled() override { Source->CountUpdateEvent.Remove(this, &TimeItemReward::ShowCount); }

private:
    void ShowCount();
};
