#include "game/ui/widgets/progress/WaitingLockScreen.h"

DESCRIBE(WaitingLockScreen) {
    FIELDS(DestroyAfterHide, SuccessView, FailView);
    NEEDS(SuccessView, FailView);
    METHODS(Show, HideSuccess, HideFail, Hide, GiveUp);
}

void WaitingLockScreen::OnCreated() {
    SuccessView->Obj().SetActive(false);
    FailView->Obj().SetActive(false);
}

void WaitingLockScreen::GiveUp() {
    GivenUpEvent.Raise();
    Hide();
}

// Stays in front, so that dialogs that open meanwhile wait below it.
void WaitingLockScreen::OnLateFrame() {
    SceneObject* parent = Obj().Parent();
    if (parent && parent->Children().size() > Obj().SiblingIndex() + 1) Obj().MakeLastSibling();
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
