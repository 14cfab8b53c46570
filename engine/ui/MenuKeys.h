// Menus without a finger or a mouse: the cross of a gamepad, or the arrow keys, move the pointer from control
// to control, "Pad A" or "Return" taps, and the right stick scrolls.
#pragma once

namespace eng {

void UpdateMenuKeys(float realDelta);

}  // namespace eng
