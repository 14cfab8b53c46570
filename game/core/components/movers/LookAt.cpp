/*
 * Turns in the late step, after OnFrame, and does nothing without a target.
 */
#include "game/core/components/movers/LookAt.h"

DESCRIBE(LookAtController) {}

DESCRIBE(SimpleLookAt) {
    FIELDS(Target);
}

void SimpleLookAt::OnLateFrame() {
    if (Target) Obj().LookAt(Target->Position());
}
