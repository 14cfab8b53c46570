#include "game/ui/controls/CrosshairZoneInput.h"

DESCRIBE(CrosshairZoneInput) {
    FIELDS(Controls);
    NEEDS(Controls);
}

// When the player lets go of a gamepad's stick, the crosshair stays on the head or barrel he aimed at.
void CrosshairZoneInput::OnPointerUp(const PointerEvent&) {
    if (Input::UsedDevice() == InputDevice::Gamepad) Controls->StickRests();
    else Controls->InputAimUp();
}
void CrosshairZoneInput::OnDisabled() {
    if (Controls) Controls->InputAimUp();  // no event will tell that the finger was lifted
}
