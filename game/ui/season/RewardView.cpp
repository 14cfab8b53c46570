#include "game/ui/season/RewardView.h"

#include "game/app/config/GameConfig.h"

namespace BattlePassModule {

using GameRewards::RewardData;

DESCRIBE(RewardView) {
    FIELDS(Icon, IconBig, Info, LockedState, NormalState, TakenState, ClickEvent);
    NEEDS(Icon, IconBig, Info);
    METHODS(OnClick);
}
DESCRIBE(PremRewardView) {
    FIELDS(LockedMark);
    NEEDS(LockedMark);
}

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
    if (reward.ItemType == RewardData::RewardTypes::Currency) return GameConfig::FormatNumber(reward.Count);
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

}  // namespace BattlePassModule
