// Each function reads a broken text as one kind of data, and traps when something is wrong for any text.
#pragma once
#include <string_view>

namespace fuzz {

void ReadAsAnimator(std::string_view);
void ReadAsJson(std::string_view);          // the SDK's
void ReadAsLink(std::string_view);          // that opens the game
void ReadAsRemoteValues(std::string_view);  // a server's answer

}  // namespace fuzz
