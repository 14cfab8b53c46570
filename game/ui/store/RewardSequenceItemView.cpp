#include "game/ui/store/RewardSequenceItemView.h"

DESCRIBE(RewardSequenceItemView) {
    FIELDS(IconView, BackgroundView, CountView, LockedView, TakenView, RarityFrames, RewardItem);
}

void RewardSequenceItemView::UpdateView() {
    GameRewards::RewardData reward = RewardItem.GetReward();
    IconView->Sprite = reward.Icon;
    CountView->SetText(std::to_string(reward.Count));
    if (BackgroundView && RarityFrames)
        BackgroundView->Sprite = RarityFrames->GetSafe(int(reward.RarityType));
    LockedView->SetActive(State == States::Loked);
    TakenView->SetActive(State == States::Taken);
}
