// Touches the automated player's targets as a finger does. Returns false when there is no such target.
#pragma once

struct AutoPlayerInput {
    static bool Exists(const std::string& id);
    static bool Tap(const std::string& id);
    static bool Press(const std::string& id);
    static bool Release(const std::string& id);
    static bool TryAutoTapNext();
};
