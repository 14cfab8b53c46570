// Finds scenery that stops shots in the air, or far inside of visible things, near where a player aims.
#pragma once
#include <string>
#include <vector>

#include "engine/math/Math.h"

struct AimedShot {
    eng::Vec3 Eye, Target;
};

void CheckShots(const std::string& scene, const std::vector<AimedShot>&);  // logs what it finds
