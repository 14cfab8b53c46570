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
void RewardsDialog::ShowAsync(Ref<Prefab> asset, Rewards rewards) {
    DialogPopupBuilder::TryBuildAsync(asset, {}, [rewards](bool isBuilt, Ref<DialogPopup> popup) {
        if (isBuilt) Present(popup, rewards);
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
