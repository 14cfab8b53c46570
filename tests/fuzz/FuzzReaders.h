// Each reads a broken text as one kind of thing. What must hold whatever it says is held by a trap.
#pragma once
#include <string_view>

namespace fuzz {

void ReadAsAnimator(std::string_view);
void ReadAsJson(std::string_view);          // the SDK's
void ReadAsLink(std::string_view);          // that opens the game
void ReadAsRemoteValues(std::string_view);  // a server's answer

}  // namespace fuzz
