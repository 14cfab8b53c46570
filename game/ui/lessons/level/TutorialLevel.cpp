/*
 * Shows the hint that belongs to the current state and hides it while the fire control is held. A
 * press hides the views without touching the state, so that the release can bring the right one
 * back.
 */
#include "game/ui/lessons/level/TutorialLevel.h"

DESCRIBE(TutorialLevel) {
    FIELDS(FireControl, UserPointerDownEvent, UserPointerUpEvent, HoldToShootView, InfinityView, StartEvent);
    NEEDS(FireControl, HoldToShootView, InfinityView);
    METHODS((SetTutorialState, TutorialLevel::States));
}

void TutorialLevel::OnStarted() {
    FireControl->Down.Add(this, &TutorialLevel::OnUserPointerDown);
    FireControl->Up.Add(this, &TutorialLevel::OnUserPointerUp);
    // Before StartEvent, so that a state set by its listeners isn't overwritten with None.
    SetTutorialState(States::None);
    StartEvent.Invoke();
}
void TutorialLevel::SetTutorialState(States state) {
    _state = state;
    OnStateChanged();
}
static void Show(const Ref<CanvasGroupFader>& view, bool shown) {
    if (view->IsShowed == shown) return;
    if (shown) view->Show();
    else view->Hide();
}
void TutorialLevel::OnStateChanged() {
    // Leaves both views as they are: a hint still on show goes with the next press and doesn't
    // return on release.
    if (_state == States::Grenade) return;
    Show(HoldToShootView, _state == States::HoldToShoot);
    Show(InfinityView, _state == States::Infinity);
}
void TutorialLevel::OnUserPointerDown(Vec2) {
    UserPointerDownEvent.Invoke();
    Show(HoldToShootView, false);
    Show(InfinityView, false);
}
void TutorialLevel::OnUserPointerUp(Vec2) {
    UserPointerUpEvent.Invoke();
    OnStateChanged();
}
