#include "game/ui/widgets/WaitingLockScreen.h"

DESCRIBE(WaitingLockScreen) {
    FIELDS(DestroyAfterHide, SuccessView, FailView);
    METHODS(Show, HideSuccess, HideFail, Hide);
}

void WaitingLockScreen::OnCreated() {
    SuccessView->Obj().SetActive(false);
    FailView->Obj().SetActive(false);
}

CanvasGroupFader& WaitingLockScreen::Fader() {
    if (!_fader) {
        _fader = Obj().GetComponent<CanvasGroupFader>();
        _fader->HideEndEvent.Add(this, [this] {
            if (DestroyAfterHide) World::Destroy(Obj());
        });
    }
    return *_fader;
}
