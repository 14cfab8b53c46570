// Rewards as small tiles, in a row that scrolls.
#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "game/core/utility/Lists.h"
#include "game/economy/rewards/GameRewards.h"

namespace GameRewards {

class RewardItemView : public Component {
    COMPONENT(RewardItemView, Component)
public:
    Ref<Label> NameView, CountView;  // these two and the frame may be missing
    Ref<Image> IconView, RarityFrameView;
    Ref<SpritesListSO> RarityFrames;  // by rarity; the first one also for what lies outside

    virtual void SetData(RewardData reward);
    bool CanSetRarityFrame() const { return RarityFrameView && RarityFrames; }
    void SetRarityFrame(int itemRarity);
};

}  // namespace GameRewards

class RewardsBlockView : public Component {
    COMPONENT(RewardsBlockView, Component)
public:
    Ref<UiRect> ContentRoot;
    Ref<eng::ScrollView> ScrollView;
    float AutoScrollSpeed = 2;  // of the way, per second of real time

    Ref<GameRewards::RewardItemView> AddNewItem(Ref<Prefab> view);
    void ClearItems();
    void ScrollToEnd() { StartRoutine(_scroll, Scroll()); }

private:
    Routine Scroll();

    std::vector<Ref<GameRewards::RewardItemView>> _views;
    RoutineHandle _scroll;
};
