#include "game/ui/base/LockedTank.h"

#include "game/ui/dialogs/DialogPopupBuilder.h"

using Zemko::UISystem::DialogPopupBuilder;

DESCRIBE(LockedTank) {
    FIELDS(IsUnlocked, GetRenderer, LockedMaterial, NormalMaterial, LockedObject, NormalObject, GoldGen,
           BuyDialog);
    NEEDS(GoldGen, BuyDialog);
    METHODS(CollectItems, UpdateActive, SetUnlockState, Unlock, Lock, Buy, OnPopupClickBuy, OnBuyed);
}

void LockedTank::CollectItems() {
    if (!IsUnlocked && GoldGen->Count() > 0) GoldGen->SetCount(0);
}

void LockedTank::UpdateActive() {
    GoldGen->Obj().SetActive(IsUnlocked);
    if (GetRenderer) GetRenderer->Material = IsUnlocked ? NormalMaterial : LockedMaterial;
    if (LockedObject) LockedObject->SetActive(!IsUnlocked);
    if (NormalObject) NormalObject->SetActive(IsUnlocked);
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
