// Addresses that the system opens with the game.
#pragma once
#include <string_view>
#include <utility>

#include "engine/core/events/Event.h"

namespace platform {

class DeepLinks {
public:
    static const std::string& Opening();          // the one that started the program, or empty
    static eng::Event<std::string>& Activated();  // one that came while it ran
    static void Open(std::string address);        // the system's side of both

    // What stands behind an address's question mark, readable again: "?a=x%20y" gives a and "x y".
    static std::vector<std::pair<std::string, std::string>> Parameters(std::string_view address);
};

}  // namespace platform
