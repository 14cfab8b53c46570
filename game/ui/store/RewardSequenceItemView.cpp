#include "game/ui/store/RewardSequenceItemView.h"

#include "game/app/config/GameConfig.h"

DESCRIBE(RewardSequenceItemView) {
    FIELDS(IconView, BackgroundView, CountView, LockedView, TakenView, RarityFrames, RewardItem);
    NEEDS(IconView, CountView, LockedView, TakenView);
}

void RewardSequenceItemView::UpdateView() {
    GameRewards::RewardData reward = RewardItem.GetReward();
    IconView->Sprite = reward.Icon;
    CountView->SetText(GameConfig::FormatNumber(reward.Count));
    if (BackgroundView && RarityFrames)
        BackgroundView->Sprite = RarityFrames->GetSafe(int(reward.RarityType));
    LockedView->SetActive(State == States::Loked);
    TakenView->SetActive(State == States::Taken);
}
