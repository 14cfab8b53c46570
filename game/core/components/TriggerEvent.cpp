/*
 * Filters colliders by the tag of their root object and can follow one of them from its entry to
 * its exit.
 */
#include "game/core/components/TriggerEvent.h"

DESCRIBE(TriggerEvent) {
    FIELDS(TargetTag, TargetTrack, Once, EnterEvent, ExitEvent);
    METHODS(ResetTrigger);
}

void TriggerEvent::OnTriggerEnter(Collider& collider) {
    bool tracks = !TargetTag.empty() && TargetTrack;
    // While one collider is tracked, others are ignored, so the exit belongs to the same one that
    // entered.
    if (tracks && _enteredCollider) return;
    if (!TargetTag.empty() && collider.Obj().Root().Tag != TargetTag) return;
    if (Once && _triggered) return;
    // Set only after the tag check, so a collider with another tag doesn't use up the single
    // event.
    if (Once) _triggered = true;
    if (tracks) _enteredCollider = &collider;
    EnterEvent.Invoke();
}

void TriggerEvent::OnTriggerExit(Collider& collider) {
    if (TargetTag.empty() || _enteredCollider != &collider) return;
    _enteredCollider = nullptr;
    ExitEvent.Invoke();
}
