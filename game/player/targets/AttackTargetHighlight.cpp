/*
 * Shows or hides two optional objects, Selection and Mark, as the attack target reports that it
 * was selected or marked.
 */
#include "game/player/targets/AttackTargetHighlight.h"

#include "game/player/targets/SelectableAttackTarget.h"

DESCRIBE(AttackTargetHighlight) {
    FIELDS(Target, Selection, Mark);
    NEEDS(Target);
}

void AttackTargetHighlight::OnStarted() {
    if (!Target) return;
    Target->ChangeSelectionEvent.Add(this, &AttackTargetHighlight::OnSelectionChanged);
    Target->ChangeMarkedEvent.Add(this, &AttackTargetHighlight::OnMarkChanged);
    // The events tell only of later changes, so the target's present state is applied once here;
    // otherwise both objects would keep whatever visibility the scene gave them.
    OnSelectionChanged(Target->IsSelected);
    OnMarkChanged(Target->IsMarked());
}
void AttackTargetHighlight::OnSelectionChanged(bool selected) {
    if (Selection) Selection->SetActive(selected);
}
void AttackTargetHighlight::OnMarkChanged(bool marked) {
    if (Mark) Mark->SetActive(marked);
}
