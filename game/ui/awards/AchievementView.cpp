/*
 * Shows one achievement and pays out its rewards. SetData stores the achievement and calls
 * OnSetData, which fills the view and builds a row for each reward; later updates from the system
 * refresh the view but keep those rows. The button and the finished video both end in GetReawrds,
 * which pays and then raises GetRewardsEvent.
 */
#include "game/ui/awards/AchievementView.h"

#include "game/core/Services.h"
#include "game/economy/rewards/RewardDataApplyer.h"
#include "game/ui/widgets/layout/RemoveEntry.h"

using Achievements::AchievementsSystem;

DESCRIBE(AchievementView) {
    METHODS(GetReawrds);
}
DESCRIBE(AchievementProgressView) {
    FIELDS(IconView, NameView, ValueView, Progress, ButtonReward, RewardXBlock, RewardTakenMark, RewardsRoot,
           RewardItemViewTemplate, ClaimableMark);
    NEEDS(ButtonReward, RewardXBlock, RewardTakenMark, RewardsRoot, RewardItemViewTemplate);
    METHODS(RewardsReset);
}

void AchievementView::SetData(Ref<Achievement> achievement) {
    // The old achievement is still in place during OnDeleteData, and the new one is in place by
    // OnSetData.
    if (_achievement) OnDeleteData();
    _achievement = achievement;
    OnSetData();
}

void AchievementProgressView::OnCreated() {
    if (auto system = The<AchievementsSystem>)
        system->UpdateEvent.Add(this, &AchievementProgressView::OnUpdate);
    RewardXBlock->EndVideoComplete.Add(this, &AchievementProgressView::OnRewardComplete);
}
void AchievementProgressView::OnDestroyed() {
    if (auto system = The<AchievementsSystem>)
        system->UpdateEvent.Remove(this, &AchievementProgressView::OnUpdate);
}
void AchievementProgressView::OnUpdate(Ref<Achievement> achievement) {
    // Matched by StatKey rather than by object, so an update of another achievement with the same
    // key refreshes this view too.
    if (_achievement && achievement->StatKey == _achievement->StatKey) UpdateView();
}

void AchievementProgressView::OnSetData() {
    UpdateView();
    // The view can be given another achievement, so the previous one's rows have to go first.
    RemoveEntries(_rewardViews);
    for (const GameRewards::RewardItem& item : _achievement->RewardItems) {
        SceneObject& object = RewardItemViewTemplate->Instantiate(&RewardsRoot->Obj());
        _rewardViews.push_back(object.GetComponent<GameRewards::RewardItemView>());
        _rewardViews.back()->SetData(item.GetReward());
    }
}

void AchievementProgressView::UpdateView() {
    if (!_achievement) return;
    int progress = _achievement->Progress(), needed = _achievement->ValueForOpen;
    if (NameView) NameView->SetText(_achievement->Description);
    if (ValueView) ValueView->SetText(Format("{0}/{1}", progress, needed));
    // 3 of 12 gives 0.25. A goal of zero or less counts as full, which avoids a division by zero.
    if (Progress) Progress->SetValue(needed > 0 ? float(progress) / float(needed) : 1);
    bool isOpen = _achievement->IsOpened(), canTake = AchievementsSystem::CanTakeRewardG(_achievement);
    if (IconView) IconView->Sprite = isOpen ? _achievement->OpenedIcon : _achievement->ClosedIcon;
    ButtonReward->Obj().SetActive(canTake);
    RewardXBlock->Obj().SetActive(canTake && _achievement->CanX2);
    RewardTakenMark->SetActive(isOpen && !canTake);
    if (ClaimableMark) ClaimableMark->SetActive(canTake);
}

void AchievementProgressView::OnRewardComplete() {
    _rewardMultiplier = 2;
    GetReawrds();
}
void AchievementProgressView::GetReawrds() {
    if (!_achievement || !AchievementsSystem::CanTakeRewardG(_achievement)) return;
    // Marked before anything is paid or raised, so a listener that rebuilds its list already sees
    // the award as taken.
    AchievementsSystem::SetRewardTakenG(_achievement, true);
    Rewards rewards;
    // The whole list is paid once for each pass: two items with a multiplier of 2 give four
    // entries, both applied and reported.
    for (int i = 0; i < _rewardMultiplier; ++i)
        for (const GameRewards::RewardItem& item : _achievement->RewardItems) {
            rewards.push_back(item.GetReward());
            GameRewards::RewardDataApplyer::ApplyReward(rewards.back(), "achievements");
        }
    GetRewardsEvent.Raise(rewards);
}
