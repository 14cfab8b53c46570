#include "game/ui/season/BattlePassItemView.h"

#include "game/app/config/GameConfig.h"

namespace BattlePassModule {

DESCRIBE(BattlePassItemView) {
    FIELDS(RequiredPointsView, ProgressPointer, FreeItemView, PremItemView, LockedState, NormalState,
           TakenState, FreeTakeEvent, PremTakeEvent);
    NEEDS(RequiredPointsView, FreeItemView, PremItemView);
}

void BattlePassItemView::OnStarted() {
    FreeItemView->ClickEvent.Add(this, &BattlePassItemView::OnFreeClick);
    PremItemView->ClickEvent.Add(this, &BattlePassItemView::OnPremClick);
}
void BattlePassItemView::OnFreeClick() {
    if (MayClaimFree()) FreeTakeEvent.Invoke();
}
void BattlePassItemView::OnPremClick() {
    if (MayClaimPrem()) PremTakeEvent.Invoke();
}
void BattlePassItemView::ClaimAll() {
    OnFreeClick();
    OnPremClick();
}

void BattlePassItemView::SetData(Ref<BattlePassItemSO> item) {
    _itemData = item;
    UpdateView();
}
void BattlePassItemView::UpdateState(ItemStates state, bool battlePassPurchased, bool isTakenFree,
                                     bool isTakenPrem) {
    bool isSame = state == State && battlePassPurchased == _battlePassPurchased &&
                  isTakenFree == _isTakenFree && isTakenPrem == _isTakenPrem;
    if (isSame) return;
    State = state;
    _battlePassPurchased = battlePassPurchased;
    _isTakenFree = isTakenFree;
    _isTakenPrem = isTakenPrem;
    UpdateView();
}

void BattlePassItemView::UpdateView() {
    ShowState(*this, State);
    bool isLocked = State == ItemStates::Locked;
    if (ProgressPointer) ProgressPointer->SetActive(!isLocked);
    RequiredPointsView->SetText(GameConfig::FormatNumber(_itemData->RequiredPoints));
    auto stateOf = [](bool isTaken, bool isLocked) {
        return isTaken ? ItemStates::Taken : isLocked ? ItemStates::Locked : ItemStates::Normal;
    };
    FreeItemView->SetData(stateOf(_isTakenFree, isLocked), _battlePassPurchased,
                          _itemData->FreeRewardBigFrame, _itemData->FreeReward.GetReward());
    PremItemView->SetData(stateOf(_isTakenPrem, isLocked || !_battlePassPurchased), _battlePassPurchased,
                          _itemData->PremRewardBigFrame, _itemData->PremReward.GetReward());
}

}  // namespace BattlePassModule
