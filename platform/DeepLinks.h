// Addresses that the system opens with the game.
#pragma once
#include "engine/core/Event.h"

namespace platform {

class DeepLinks {
public:
    static const std::string& Opening();          // the one that started the program, or empty
    static eng::Event<std::string>& Activated();  // one that came while it ran
    static void Open(std::string address);        // the system's side of both
};

}  // namespace platform
