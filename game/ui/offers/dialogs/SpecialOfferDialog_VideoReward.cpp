#include "game/ui/offers/dialogs/SpecialOfferDialog_VideoReward.h"

#include "game/ui/dialogs/DialogPopupBuilder.h"

using Zemko::UISystem::DialogPopup;
using Zemko::UISystem::DialogPopupBuilder;

DESCRIBE(SpecialOfferDialog_VideoReward) {
    FIELDS(_rewardedVideoController, _rewardedButton, _freeButton, WorldObjectPointer);
    NEEDS(_rewardedVideoController, _rewardedButton, WorldObjectPointer);
    METHODS(OnFree, DisablePointer);
}

// ---- Asking the player
void SpecialOfferDialog_VideoReward::Ask(const IPlayerScreen::Offer& offer,
                                         std::function<void(IPlayerScreen::Answers)> answer) {
    using Answers = IPlayerScreen::Answers;
    Ref<DialogPopup> popup = DialogPopupBuilder::TryBuild(offer.Dialog);
    auto dialog = popup
                      ? popup->Obj().GetComponentInChildren<SpecialOfferDialog_VideoReward>(Inactive::Include)
                      : nullptr;
    if (!dialog) {
        if (popup) World::Destroy(popup->Obj());
        return answer(Answers::Cancel);
    }
    auto open = std::make_shared<bool>(true);  // the dialog may close with or without an answer
    auto tell = [open, answer](Answers given) {
        if (std::exchange(*open, false)) answer(given);
    };
    dialog->ResultEvent.Add(dialog.Get(), [tell, dialog](ResponseTypes response) {
        bool mayTryAgain = response == ResponseTypes::Failure && dialog->DontHideAfterFail;
        if (!mayTryAgain) tell(Answers(response));
    });
    popup->HideEvent.Add(popup.Get(), [tell] { tell(Answers::Cancel); });
    if (offer.Placement.empty()) dialog->SetFree();
    else dialog->SetRewarded(offer.Placement);
    if (offer.Pointer) dialog->SetPointerTarget(offer.Pointer);
    else dialog->DisablePointer();
    popup->Show();
}

// ---- The dialog
void SpecialOfferDialog_VideoReward::OnCreated() {
    SpecialOfferDialog::OnCreated();
    _rewardedVideoController->EndVideoComplete.Add(this, &SpecialOfferDialog::SendSuccess);
    _rewardedVideoController->EndVideoFailed.Add(this, &SpecialOfferDialog::SendFailure);
}

void SpecialOfferDialog_VideoReward::SetFree() {
    if (_freeButton) _freeButton->Obj().SetActive(true);
    _rewardedButton->Obj().SetActive(false);
    _rewardedVideoController->Obj().SetActive(false);
}
void SpecialOfferDialog_VideoReward::SetRewarded(std::string placement) {
    if (_freeButton) _freeButton->Obj().SetActive(false);
    _rewardedButton->Obj().SetActive(true);
    _rewardedVideoController->Placement = std::move(placement);
    _rewardedVideoController->Obj().SetActive(true);
}
void SpecialOfferDialog_VideoReward::SetPointerTarget(Ref<SceneObject> target) {
    WorldObjectPointer->UseWorldTarget = true;
    WorldObjectPointer->SetWorldTarget(target);
}
