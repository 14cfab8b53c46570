#include "game/ui/controls/CrosshairZoneInput.h"

DESCRIBE(CrosshairZoneInput) {
    FIELDS(Controls);
    NEEDS(Controls);
}

// Who lets go of a stick has aimed: the crosshair stays on the head, or on the barrel.
void CrosshairZoneInput::OnPointerUp(const PointerEvent&) {
    if (Input::UsedDevice() == InputDevice::Gamepad) Controls->StickRests();
    else Controls->InputAimUp();
}
void CrosshairZoneInput::OnDisabled() {
    if (Controls) Controls->InputAimUp();  // the finger is lifted without an event
}
