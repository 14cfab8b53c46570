/*
 * Runs the things at the base that are locked or yield something. LockedTank switches its look by
 * IsUnlocked and keeps its gold at zero while locked; TimeItemReward pays out what a TimeItem has
 * grown. Both listen to the item's CountUpdateEvent. UnlockObjectFromDialog opens a dialog and
 * waits for its result.
 */
#include "game/ui/base/BaseObjects.h"

#include "game/economy/rewards/RewardDataApplyer.h"
#include "game/ui/dialogs/DialogPopupBuilder.h"

using Zemko::UISystem::DialogPopupBuilder;

DESCRIBE(LockedTank) {
    FIELDS(IsUnlocked, GetRenderer, LockedMaterial, NormalMaterial, LockedObject, NormalObject, GoldGen,
           BuyDialog);
    METHODS(CollectItems, UpdateActive, SetUnlockState, Unlock, Lock, Buy, OnPopupClickBuy, OnBuyed);
}
DESCRIBE(TimeItemReward) {
    FIELDS(Source, Reward, Placement, Shown, CountView, CountText, PaidEvent);
    METHODS(Pay);
}
DESCRIBE(UnlockObjectFromDialog) {
    FIELDS(Dialog);
    METHODS(OpenDialog);
}
DESCRIBE(LockedObject) {}
DESCRIBE(GuitarPoint) {}

void LockedTank::CollectItems() {
    // Also called by the count's own event; the test for more than zero keeps SetCount from
    // setting off an endless round.
    if (!IsUnlocked && GoldGen->Count() > 0) GoldGen->SetCount(0);
}

void LockedTank::UpdateActive() {
    GoldGen->Obj().SetActive(IsUnlocked);
    if (GetRenderer) GetRenderer->Material = IsUnlocked ? NormalMaterial : LockedMaterial;
    if (LockedObject) LockedObject->SetActive(!IsUnlocked);
    if (NormalObject) NormalObject->SetActive(IsUnlocked);
    // Gold that has already grown must vanish as soon as the tank is locked, not at the next
    // change of the count.
    CollectItems();
}

void LockedTank::SetUnlockState(bool state) {
    IsUnlocked = state;
    UpdateActive();
}

void LockedTank::Buy() {
    auto popup = DialogPopupBuilder::TryBuild(BuyDialog);
    if (!popup) return;
    _activePopup = popup->Obj().GetComponent<SpecialOfferDialog>();
    popup->Show();
}

void LockedTank::OnPopupClickBuy(int /*buttonIndex*/) {
    if (_activePopup) _activePopup->SendCancel();
}

// ---- What has grown
void TimeItemReward::OnEnabled() {
    Source->CountUpdateEvent.Add(this, &TimeItemReward::ShowCount);
    // The event reports later changes, so the present count has to be shown once by hand.
    ShowCount();
}

void TimeItemReward::Pay() {
    int count = Source->GetAllItems();
    if (count <= 0) return;
    // Both are written at the end of this frame: he never gets it twice.
    GameRewards::RewardData reward = Reward.GetReward();
    // The reward is set for one item: a Count of 5 with 3 items grown pays 15.
    reward.Count *= count;
    GameRewards::RewardDataApplyer::ApplyReward(reward, Placement);
    PaidEvent.Invoke(count);
}

void TimeItemReward::ShowCount() {
    int count = Source->Count();
    for (auto& object : Shown)
        if (object) object->SetActive(count > 0);
    // With the default text, 2 items of at most 6 read "2 / 6".
    if (CountView) CountView->Text = Format(CountText, count, Source->CountMax);
}

// ---- What isn't there yet
void UnlockObjectFromDialog::OpenDialog() {
    _activeDialog = DialogPopupBuilder::TryBuild(Dialog);
    if (!_activeDialog) return;
    _activeDialog->Show();
    _activeDialog->ResultEvent.Add(this, &UnlockObjectFromDialog::OnResult);
}

void UnlockObjectFromDialog::OnResult(int result) {
    // Zero and positive results leave the dialog as it is.
    if (result < 0 && _activeDialog) _activeDialog->Hide();
}
