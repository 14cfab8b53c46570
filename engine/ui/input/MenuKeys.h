// Menus without a finger or a mouse: the cross or the left stick of a gamepad, or the arrow keys, move the
// pointer from control to control, "Pad A" or "Return" taps, and the right stick scrolls. While nothing is
// chosen they tap the page's default control; without one they choose the nearest.
#pragma once
#include <string>
#include <vector>

namespace eng {

void UpdateMenuKeys(float realDelta);
// True for a key that taps while something is chosen: it is no other control's then.
bool IsForChosen(const std::string& key);
bool AnyWentDown(const std::vector<std::string>& keys);  // to do something else

}  // namespace eng
