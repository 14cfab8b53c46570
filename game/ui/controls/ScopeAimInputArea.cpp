#include "game/ui/controls/ScopeAimInputArea.h"

DESCRIBE(ScopeAimInputArea) {
    FIELDS(Controlls);
    NEEDS(Controlls);
}

// Each finger aims from where it was itself: one that misses the fire control lies here as well.
void ScopeAimInputArea::OnDrag(const PointerEvent& finger) {
    Controlls->AimPointerDown(finger.Position - finger.Movement);
    Controlls->AimDrag(finger.Position);
}
