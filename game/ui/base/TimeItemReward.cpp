#include "game/ui/base/TimeItemReward.h"

#include "game/economy/rewards/RewardDataApplyer.h"

DESCRIBE(TimeItemReward) {
    FIELDS(Source, Reward, Placement, Shown, CountView, CountText, PaidEvent);
    NEEDS(Source);
    METHODS(Pay);
}

void TimeItemReward::OnEnabled() {
    Source->CountUpdateEvent.Add(this, &TimeItemReward::ShowCount);
    ShowCount();
}

void TimeItemReward::Pay() {
    int count = Source->GetAllItems();
    if (count <= 0) return;
    // The count and the reward are saved together at the end of this frame, so nothing is paid twice.
    GameRewards::RewardData reward = Reward.GetReward();
    reward.Count *= count;
    GameRewards::RewardDataApplyer::ApplyReward(reward, Placement);
    PaidEvent.Invoke(count);
}

void TimeItemReward::ShowCount() {
    int count = Source->Count();
    for (auto& object : Shown)
        if (object) object->SetActive(count > 0);
    if (CountView) CountView->Text = Format(CountText, count, Source->CountMax);
}
