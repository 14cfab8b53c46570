// Finds pieces of scenery that hang in the air or stick in each other.
#pragma once
#include <string>

void CheckScenery(const std::string& scene);  // logs what it finds in the scene that stands in the world
