#include "game/ui/offers/dialogs/SpecialOfferCloseButtonController.h"

#include "engine/storage/Preferences.h"

DESCRIBE(SpecialOfferCloseButtonController) {
    FIELDS(OfferDialogRoot, CloseButton, Loader, ShowDelay, ShowDelayTime, DelayOnlyFirstShow);
    NEEDS(OfferDialogRoot, CloseButton);
    METHODS(ResetAll);
}

std::string SpecialOfferCloseButtonController::Key() const {
    std::string name = OfferDialogRoot->Name;
    return name.substr(0, name.find("(Clone)")) + "_dialog_firstShowed";
}
bool SpecialOfferCloseButtonController::MustWait() const {
    return ShowDelay && !_isShowed && (!DelayOnlyFirstShow || Preferences::GetInt(Key()) == 0);
}
void SpecialOfferCloseButtonController::ResetAll() {
    Preferences::SetInt(Key(), 0);
}

void SpecialOfferCloseButtonController::OnEnabled() {
    CloseButton->Obj().SetActive(false);
    if (Loader) Loader->Obj().SetActive(true);
    if (!OfferDialogRoot) LogError(*this, "OfferDialogRoot is null");
    if (OfferDialogRoot && MustWait() && ShowDelayTime > 0) StartRoutine(ShowLater());
    else Show();
}
Routine SpecialOfferCloseButtonController::ShowLater() {
    for (float fill = 0; fill < 1;) {
        fill = MoveToward(fill, 1, Progress(Time::RealDelta, ShowDelayTime));
        if (Loader) Loader->Fill = fill;
        co_await NextFrame{};
    }
    Show();
}
void SpecialOfferCloseButtonController::Show() {
    CloseButton->Obj().SetActive(true);
    if (Loader) Loader->Obj().SetActive(false);
    _isShowed = true;
    if (OfferDialogRoot) Preferences::SetInt(Key(), 1);
}
