/*
 * Adds a turn about the object's own axes each frame, in proportion to the frame's time.
 */
#include "game/core/components/movers/AxisRotate.h"

DESCRIBE(AxisRotate) {
    FIELDS(Rotation);
}

void AxisRotate::OnFrame() {
    Obj().SetLocalRotation(Obj().LocalRotation() * Euler(Rotation * Time::Delta));
}
