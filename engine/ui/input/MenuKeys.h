// Menus without a finger or a mouse: the cross or the left stick of a gamepad, or the arrow keys, move the
// pointer from control to control, "Pad A" or "Return" taps, and the right stick scrolls. While nothing is
// chosen, a tap presses the page's default control or, without one, chooses the nearest.
#pragma once
#include <string>
#include <vector>

namespace eng {

void UpdateMenuKeys(float realDelta);
// True for a key that taps the chosen control: the key works for no other control then.
bool IsForChosen(const std::string& key);
bool AnyWentDown(const std::vector<std::string>& keys);  // not counting keys that tap the chosen control

}  // namespace eng
