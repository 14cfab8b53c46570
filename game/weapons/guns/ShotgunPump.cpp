/*
 * Runs one slide as a routine: a wait, a move out over half of SlideTime and a move back over the
 * other half, with a hook at the start, the turn and the end.
 */
#include "game/weapons/guns/ShotgunPump.h"

DESCRIBE(ShotgunPump) {
    FIELDS(SlideOffset, StartDelay, SlideTime, StartActionEvent, MidActionEvent, EndActionEvent);
    METHODS((Action), (Action, float), CancelAction);
}

void ShotgunPump::OnCreated() {
    _originPos = Obj().LocalPosition();
}

void ShotgunPump::Action(float delay) {
    CancelAction();
    StartRoutine(_action, Slide(delay));
}

// The hooks that the stopped slide had not yet reached are not invoked.
void ShotgunPump::CancelAction() {
    StopRoutine(_action);
    Obj().SetLocalPosition(_originPos);
}

Routine ShotgunPump::Slide(float delay) {
    co_await Seconds{delay};
    StartActionEvent.Invoke();
    float elapsed = 0;
    while ((elapsed += Time::Delta) < SlideTime / 2) {
        Show(Progress(elapsed, SlideTime / 2));
        co_await NextFrame{};
    }
    Show(1);
    MidActionEvent.Invoke();
    elapsed = 0;
    // Waits before it moves, so the part is shown fully out for at least one frame.
    do {
        co_await NextFrame{};
        elapsed += Time::Delta;
        Show(1 - Progress(elapsed, SlideTime / 2));
    } while (elapsed < SlideTime / 2);
    EndActionEvent.Invoke();
}

void ShotgunPump::Show(float part) {
    Obj().SetLocalPosition(_originPos + SlideOffset * part);
}
