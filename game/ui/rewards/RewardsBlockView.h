// A row of rewards that scrolls.
#pragma once
#include "engine/ui/controls/ScrollView.h"
#include "game/economy/rewards/RewardItem.h"
#include "game/ui/rewards/RewardItemView.h"

class RewardsBlockView : public Component {
    COMPONENT(RewardsBlockView, Component)
public:
    Ref<UiRect> ContentRoot;
    Ref<eng::ScrollView> ScrollView;
    float AutoScrollSpeed = 2;  // parts of the way, per second of real time

    Ref<GameRewards::RewardItemView> AddNewItem(Ref<Prefab> view);
    void ClearItems();   // only the items that it has added
    void DeleteItems();  // everything in the row
    void ScrollToEnd() { StartRoutine(_scroll, Scroll()); }

private:
    Routine Scroll();

    std::vector<Ref<GameRewards::RewardItemView>> _views;
    RoutineHandle _scroll;
};
