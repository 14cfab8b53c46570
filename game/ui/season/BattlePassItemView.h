// A tier of the season with its two rewards: one for everybody, one for who has bought the season.
#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "game/economy/season/BattlePassItemSO.h"

namespace BattlePassModule {

enum class ItemStates { Locked, Normal, Taken };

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
    Ref<SceneObject> LockedMark;  // until the season is bought
    void OnUpdateView(const GameRewards::RewardData& reward) override;
};

class BattlePassItemView : public Component {
    COMPONENT(BattlePassItemView, Component)
public:
    Ref<Label> RequiredPointsView;
    Ref<SceneObject> ProgressPointer;  // once the tier is reached
    Ref<RewardView> FreeItemView;
    Ref<PremRewardView> PremItemView;
    Ref<SceneObject> LockedState, NormalState, TakenState;  // may be missing
    Hook<> FreeTakeEvent, PremTakeEvent;                    // the player claims one
    ItemStates State = ItemStates::Locked;

    void SetData(Ref<BattlePassItemSO>);
    void UpdateState(ItemStates state, bool battlePassPurchased, bool isTakenFree, bool isTakenPrem);
    void UpdateView();

    void OnStarted() override;

private:
    void OnFreeClick();
    void OnPremClick();

    Ref<BattlePassItemSO> _itemData;
    bool _battlePassPurchased = false, _isTakenFree = false, _isTakenPrem = false;
};

}  // namespace BattlePassModule
