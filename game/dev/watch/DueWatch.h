// Looks for what is due and never comes: a moment or a wave of guards in a level that is won, and who waits
// for the screen while nobody has it.
#pragma once
#include <set>

#include "engine/core/World.h"

class DueWatch {
public:
    using Say = std::function<void(const SceneObject& thing, const std::string& fault)>;
    void Look(const Say&);  // in each frame, since a moment may be short

private:
    void LookAtLevel(const Say&);
    void LookAtScreen(const Say&);

    std::set<const SceneObject*> _hasCome;  // in this level
    double _lastServed = 0;                 // or nobody waited
};
