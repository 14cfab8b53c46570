// Links that the system opens with the game.
#pragma once
#include <string_view>
#include <utility>

#include "engine/core/events/Event.h"

namespace platform {

class DeepLinks {
public:
    static const std::string& Opening();          // the link that started the program, or empty
    static eng::Event<std::string>& Activated();  // a link that came while the program ran
    static void Open(std::string address);        // called by the system for both kinds

    // The unescaped parameters behind an address's question mark: "?a=x%20y" gives a and "x y".
    static std::vector<std::pair<std::string, std::string>> Parameters(std::string_view address);
};

}  // namespace platform
