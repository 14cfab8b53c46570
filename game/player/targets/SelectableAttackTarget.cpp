#include "game/player/targets/SelectableAttackTarget.h"

DESCRIBE(SelectableAttackTarget) {
    FIELDS(AutoAiming, AimLock, SelectedEvent, DeselectedEvent, ChangeSelectionEvent, ChangeMarkedEvent,
           MarkEnableEvent, MarkDisableEvent);
}

void SelectableAttackTarget::OnRegistered() {
    DeselectTarget();
    PotentialDamageStateChanged.Add(this, &SelectableAttackTarget::SetMarked);
    SetMarked(PotentialDamageExists());
}
void SelectableAttackTarget::OnRemoved() {
    DeselectTarget();
    PotentialDamageStateChanged.Remove(this, &SelectableAttackTarget::SetMarked);
}

void SelectableAttackTarget::SetSelected(bool selected) {
    IsSelected = selected;
    if (selected) SelectedEvent.Invoke();
    else DeselectedEvent.Invoke();
    ChangeSelectionEvent.Invoke(selected);
}
void SelectableAttackTarget::SetMarked(bool marked) {
    _isMarked = marked;
    ChangeMarkedEvent.Invoke(marked);
    if (marked) MarkEnableEvent.Invoke();
    else MarkDisableEvent.Invoke();
}
