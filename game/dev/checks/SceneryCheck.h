// Finds pieces of scenery that hang in the air, stick in each other or flicker.
#pragma once
#include <string>

void CheckScenery(const std::string& scene);  // logs what it finds in the loaded scene
