// A tier of the season with its two rewards: one for everybody, one for buyers of the season.
#pragma once
#include "engine/ui/text/Label.h"
#include "game/economy/season/BattlePassItemSO.h"
#include "game/ui/season/RewardView.h"

namespace BattlePassModule {

class BattlePassItemView : public Component {
    COMPONENT(BattlePassItemView, Component)
public:
    Ref<Label> RequiredPointsView;
    Ref<SceneObject> ProgressPointer;  // shown once the tier is reached
    Ref<RewardView> FreeItemView;
    Ref<PremRewardView> PremItemView;
    Ref<SceneObject> LockedState, NormalState, TakenState;  // may be missing
    Hook<> FreeTakeEvent, PremTakeEvent;                    // the player claims a reward
    ItemStates State = ItemStates::Locked;

    void SetData(Ref<BattlePassItemSO>);
    void UpdateState(ItemStates state, bool battlePassPurchased, bool isTakenFree, bool isTakenPrem);
    void UpdateView();
    int Waiting() const { return MayClaimFree() + MayClaimPrem(); }  // rewards that he may claim now
    void ClaimAll();

    void OnStarted() override;

private:
    bool MayClaimFree() const { return State == ItemStates::Normal && !_isTakenFree; }
    bool MayClaimPrem() const { return State == ItemStates::Normal && !_isTakenPrem && _battlePassPurchased; }
    void OnFreeClick();
    void OnPremClick();

    Ref<BattlePassItemSO> _itemData;
    bool _battlePassPurchased = false, _isTakenFree = false, _isTakenPrem = false;
};

}  // namespace BattlePassModule
