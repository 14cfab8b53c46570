// Covers the screen during a purchase, and then shows whether it succeeded.
#pragma once
#include "game/core/components/CanvasGroupFader.h"
#include "game/ui/widgets/progress/SuccessfulActionView.h"

class WaitingLockScreen : public Component {
    COMPONENT(WaitingLockScreen, Component)
public:
    bool DestroyAfterHide = true;
    Ref<SuccessfulActionView> SuccessView, FailView;  // bind their EndEvent to Hide, which removes the lock
    Event<> GivenUpEvent;                             // the player has stopped waiting

    void Show() { Fader().Show(); }
    void HideSuccess() { SuccessView->Show(); }
    void HideFail() { FailView->Show(); }
    void Hide() { Fader().Hide(); }
    void GiveUp();

    void OnCreated() override;
    void OnLateFrame() override;

private:
    CanvasGroupFader& Fader();

    Ref<CanvasGroupFader> _fader;
};
