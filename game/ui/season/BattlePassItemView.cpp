#include "game/ui/season/BattlePassItemView.h"

namespace BattlePassModule {

using GameRewards::RewardData;

DESCRIBE(RewardView) {
    FIELDS(Icon, IconBig, Info, LockedState, NormalState, TakenState, ClickEvent);
    METHODS(OnClick);
}
DESCRIBE(PremRewardView) {
    FIELDS(LockedMark);
}
DESCRIBE(BattlePassItemView) {
    FIELDS(RequiredPointsView, ProgressPointer, FreeItemView, PremItemView, LockedState, NormalState,
           TakenState, FreeTakeEvent, PremTakeEvent);
}

template <class T>
static void ShowState(const T& view, ItemStates state) {
    if (view.LockedState) view.LockedState->SetActive(state == ItemStates::Locked);
    if (view.NormalState) view.NormalState->SetActive(state == ItemStates::Normal);
    if (view.TakenState) view.TakenState->SetActive(state == ItemStates::Taken);
}

// ---- A reward
void RewardView::SetData(ItemStates state, bool bpPurchased, bool bigIcon, const RewardData& reward) {
    _state = state;
    _bpPurchased = bpPurchased;
    _useBigIcon = bigIcon;
    UpdateView(reward);
}
void RewardView::UpdateView(const RewardData& reward) {
    ShowState(*this, _state);
    Icon->Obj().SetActive(!_useBigIcon);
    IconBig->Obj().SetActive(_useBigIcon);
    OnUpdateView(reward);
}

static std::string InfoOf(const RewardData& reward) {
    if (reward.ItemType == RewardData::RewardTypes::Currency) return std::to_string(reward.Count);
    bool isCounted = reward.ItemType == RewardData::RewardTypes::Item &&
                     Has(reward.ItemAction, RewardData::ItemActions::AddCount);
    return isCounted ? Format("{0} x{1}", reward.Name, reward.Count) : reward.Name;
}
void RewardView::OnUpdateView(const RewardData& reward) {
    (_useBigIcon ? IconBig : Icon)->Sprite = reward.Icon;
    Info->SetText(InfoOf(reward));
}
void PremRewardView::OnUpdateView(const RewardData& reward) {
    RewardView::OnUpdateView(reward);
    LockedMark->SetActive(!_bpPurchased);
}

// ---- The tier
void BattlePassItemView::OnStarted() {
    FreeItemView->ClickEvent.Add(this, &BattlePassItemView::OnFreeClick);
    PremItemView->ClickEvent.Add(this, &BattlePassItemView::OnPremClick);
}
void BattlePassItemView::OnFreeClick() {
    if (State == ItemStates::Normal && !_isTakenFree) FreeTakeEvent.Invoke();
}
void BattlePassItemView::OnPremClick() {
    if (State == ItemStates::Normal && !_isTakenPrem && _battlePassPurchased) PremTakeEvent.Invoke();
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
    RequiredPointsView->SetText(std::to_string(_itemData->RequiredPoints));
    auto stateOf = [](bool isTaken, bool isLocked) {
        return isTaken ? ItemStates::Taken : isLocked ? ItemStates::Locked : ItemStates::Normal;
    };
    FreeItemView->SetData(stateOf(_isTakenFree, isLocked), _battlePassPurchased,
                          _itemData->FreeRewardBigFrame, _itemData->FreeReward.GetReward());
    PremItemView->SetData(stateOf(_isTakenPrem, isLocked || !_battlePassPurchased), _battlePassPurchased,
                          _itemData->PremRewardBigFrame, _itemData->PremReward.GetReward());
}

}  // namespace BattlePassModule
