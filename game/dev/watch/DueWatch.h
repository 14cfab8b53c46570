// Finds what is due but never comes: a moment or a wave of guards in a level that is won, or something that
// waits for the screen although the screen is free.
#pragma once
#include <set>

#include "engine/core/World.h"

class DueWatch {
public:
    using Say = std::function<void(const SceneObject& thing, const std::string& fault)>;
    void Look(const Say&);  // call it every frame, since a moment may be short

private:
    void LookAtLevel(const Say&);
    void LookAtScreen(const Say&);

    std::set<const SceneObject*> _hasCome;  // moments of this level that took place
    double _lastServed = 0;                 // when the screen was last in use, or nothing waited for it
};
