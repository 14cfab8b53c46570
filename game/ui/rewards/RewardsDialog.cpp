#include "game/ui/rewards/RewardsDialog.h"

#include "game/ui/dialogs/DialogPopupBuilder.h"

using Zemko::UISystem::DialogPopupBuilder;

DESCRIBE(RewardsDialog) {
    FIELDS(ShowRewardDelay, _dialogController, _rewardsBlock, RewardItemViewTemplate, ClaimEvent);
    NEEDS(_dialogController, _rewardsBlock, RewardItemViewTemplate);
    METHODS(Claim);
}

void RewardsDialog::Present(const Ref<DialogPopup>& popup, const Rewards& rewards) {
    popup->Obj().GetComponent<RewardsDialog>()->Init(rewards);
    popup->Show();
}
void RewardsDialog::Show(const Ref<Prefab>& asset, const Rewards& rewards) {
    if (Ref<DialogPopup> popup = DialogPopupBuilder::TryBuild(asset)) Present(popup, rewards);
}

static void AddLikeToLike(RewardsDialog::Rewards& all, const GameRewards::RewardData& reward) {
    auto same = std::ranges::find_if(all, [&](const GameRewards::RewardData& other) {
        return other.ItemType == reward.ItemType && other.CurrencyType == reward.CurrencyType &&
               other.ProgressType == reward.ProgressType && other.GetItemKey() == reward.GetItemKey();
    });
    if (same == all.end()) all.push_back(reward);
    else same->Count += reward.Count;
}
void RewardsDialog::ShowAsync(Ref<Prefab> asset, Rewards rewards) {
    if (auto coming = _coming.lock(); coming && coming->Asset == asset) {
        for (const GameRewards::RewardData& reward : rewards) AddLikeToLike(coming->All, reward);
        return;
    }
    auto coming = std::make_shared<Coming>(Coming{asset, std::move(rewards)});
    _coming = coming;
    DialogPopupBuilder::TryBuildAsync(asset, {}, [coming](bool isBuilt, Ref<DialogPopup> popup) {
        _coming.reset();
        if (isBuilt) Present(popup, coming->All);
    });
}

void RewardsDialog::Init(const Rewards& rewards) {
    if (std::exchange(_inited, true)) return;
    _dialogController->PopupView->ShowingEvent.Add(this, &RewardsDialog::OnShowing);
    SetRewards(rewards);
}

void RewardsDialog::OnShowing() {
    if (!_inited) return;
    StopAllRoutines();
    StartRoutine(ShowRewards());
}
Routine RewardsDialog::ShowRewards() {
    _rewardsBlock->ClearItems();
    co_await Seconds{ShowRewardDelay};
    for (const GameRewards::RewardData& reward : _rewards)
        _rewardsBlock->AddNewItem(RewardItemViewTemplate)->SetData(reward);
    _rewardsBlock->ScrollToEnd();
}

void RewardsDialog::Claim() {
    _dialogController->Reply(1);
    ClaimEvent.Invoke();
}
