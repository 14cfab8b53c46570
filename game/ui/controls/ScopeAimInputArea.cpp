#include "game/ui/controls/ScopeAimInputArea.h"

DESCRIBE(ScopeAimInputArea) {
    FIELDS(Controlls);
    NEEDS(Controlls);
}

// Each finger aims from its own last position: a second one may be here because it missed the fire control.
void ScopeAimInputArea::OnDrag(const PointerEvent& finger) {
    Controlls->AimPointerDown(finger.Position - finger.Movement);
    Controlls->AimDrag(finger.Position);
}
