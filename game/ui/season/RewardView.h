// A reward of the season, either for everybody or for buyers of the season.
#pragma once
#include "engine/ui/pictures/Image.h"
#include "engine/ui/text/Label.h"
#include "game/economy/rewards/RewardItem.h"

namespace BattlePassModule {

enum class ItemStates { Locked, Normal, Taken };

// Switches on the one of a view's three looks that fits the state; each may be missing.
template <class View>
void ShowState(const View& view, ItemStates state) {
    if (view.LockedState) view.LockedState->SetActive(state == ItemStates::Locked);
    if (view.NormalState) view.NormalState->SetActive(state == ItemStates::Normal);
    if (view.TakenState) view.TakenState->SetActive(state == ItemStates::Taken);
}

class RewardView : public Component {
    COMPONENT(RewardView, Component)
public:
    Ref<Image> Icon, IconBig;  // one of them is on
    Ref<Label> Info;
    Ref<SceneObject> LockedState, NormalState, TakenState;
    Hook<> ClickEvent;

    void SetData(ItemStates state, bool bpPurchased, bool bigIcon, const GameRewards::RewardData& reward);
    void UpdateView(const GameRewards::RewardData& reward);
    virtual void OnUpdateView(const GameRewards::RewardData& reward);
    void OnClick() { ClickEvent.Invoke(); }

protected:
    ItemStates _state = ItemStates::Locked;
    bool _bpPurchased = false, _useBigIcon = false;
};

class PremRewardView : public RewardView {
    COMPONENT(PremRewardView, RewardView)
public:
    Ref<SceneObject> LockedMark;  // shown until the season is bought
    void OnUpdateView(const GameRewards::RewardData& reward) override;
};

}  // namespace BattlePassModule
