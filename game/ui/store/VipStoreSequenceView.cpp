/*
 * Shows a row of rewards taken one after another, and pays each one out. The handler holds the
 * progress and the timers; a completed video asks it for the next reward, and its TakeEvent brings
 * back the index of the tile to pay. The tiles and controls are redrawn on the handler's
 * UpdateEvent, but the countdowns, the timeout and the network state are polled every frame.
 */
#include "game/ui/store/VipStoreSequenceView.h"

#include "game/economy/rewards/RewardDataApplyer.h"
#include "game/economy/rewards/RewardItem.h"
#include "game/ui/rewards/RewardsDialog.h"
#include "game/ui/store/RewardSequenceItemView.h"
#include "platform/device/Device.h"

DESCRIBE(VipStoreSequenceView) {
    FIELDS(PlacementKey, Handler, Loader, InternetConnection, RewardedVideo, ControllsRoot,
           RewardsDialogAsset, TakeTimeoutTimeView, TakeTimeoutLocker, ResetTimePrefix, TimeToResetView,
           ItemsRoot, Items, TakeEvent);
    NEEDS(Handler, RewardedVideo, ControllsRoot, RewardsDialogAsset, TakeTimeoutTimeView, TakeTimeoutLocker,
          TimeToResetView);
    METHODS(TakeReward);
}

// ---- Setup
void VipStoreSequenceView::OnCreated() {
    if (PlacementKey.empty()) LogError(*this, "Placement in null");
    RewardedVideo->Placement = PlacementKey;
    // Inactive tiles count too, since a tile's place in Items is the index that the handler
    // reports.
    if (Items.empty() && ItemsRoot)
        Items = ItemsRoot->Obj().GetComponentsInChildren<RewardSequenceItemView>(Inactive::Include);
    // The player may leave the page before the video opens, and is paid all the same.
    RewardedVideo->EndVideoComplete.Add(this, &VipStoreSequenceView::OnVideoComplete);
    Handler->TakeEvent.Add(this, &VipStoreSequenceView::OnItemTake);
}
void VipStoreSequenceView::OnEnabled() {
    TimeToResetView->SetText("-");
    Handler->UpdateEvent.Add(this, &VipStoreSequenceView::UpdateView);
    // Updates were not heard while the page was disabled.
    UpdateView();
}
void VipStoreSequenceView::OnDisabled() {
    Handler->UpdateEvent.Remove(this, &VipStoreSequenceView::UpdateView);
}

// ---- What it shows
void VipStoreSequenceView::UpdateView() {
    int taken = Handler->Data().TakeCount, next = 0;
    for (const Ref<RewardSequenceItemView>& tile : Items) {
        using States = RewardSequenceItemView::States;
        // With 2 taken of 5, tiles 0 and 1 are Taken, 2 is Normal, and 3 and 4 are Loked.
        tile->SetState(next < taken ? States::Taken : next == taken ? States::Normal : States::Loked);
        ++next;
    }
    _wasTimeout = Handler->IsTakeTimeout();
    ControllsRoot->SetActive(!Handler->IsSequenceComplete(int(Items.size())) && !_wasTimeout);
    TakeTimeoutLocker->SetActive(_wasTimeout);
}

void VipStoreSequenceView::ShowNetwork() {
    bool isOffline = platform::Device::Reachability() == platform::Reachability::NotReachable;
    if (Loader) Loader->SetActive(isOffline);
    if (InternetConnection) InternetConnection->SetActive(isOffline);
}

void VipStoreSequenceView::OnFrame() {
    ShowNetwork();
    bool isTimeout = Handler->IsTakeTimeout();
    // Redraws only when the timeout starts or ends, not every frame; UpdateView stores the new
    // value in _wasTimeout.
    if (isTimeout != _wasTimeout) UpdateView();
    bool isComplete = Handler->IsSequenceComplete(Handler->ItemsCount());
    TimeToResetView->Obj().SetActive(isComplete);
    // A complete sequence hides the timeout's label, and the time to the reset is shown instead.
    TakeTimeoutTimeView->Obj().SetActive(!isComplete && isTimeout);
    if (isComplete) TimeToResetView->SetText(ResetTimePrefix + Handler->GetResetTimeleftString());
    else if (isTimeout) TakeTimeoutTimeView->SetText(Handler->GetTimeoutTimeString());
}

// ---- Taking a reward
void VipStoreSequenceView::OnItemTake(int index) {
    // An index without a tile pays nothing.
    if (index < 0 || size_t(index) >= Items.size()) return;
    GameRewards::RewardData reward = Items[size_t(index)]->RewardItem.GetReward();
    GameRewards::RewardDataApplyer::ApplyReward(reward, "vipstore/" + PlacementKey);
    RewardsDialog::ShowAsync(RewardsDialogAsset, {reward});
    TakeEvent.Invoke();
}
