// What the player can see now, and where guards can come from.
#pragma once

class HumanoidBody;

namespace Sight {

bool Sees(Vec3 point);  // on screen, with no wall in front of it
bool Sees(const HumanoidBody&);
bool CanHit(Vec3 point);  // Sees it, and no wall is in front of the player's gun

// Whether something stands or lies where a person at this place would be. The walking map doesn't know what
// moves, such as a truck or a load that has fallen.
bool IsInSomething(Vec3 place);

// Finds a hidden place from which somebody can walk to `goal`. Tries the distances (metres) in their order.
std::optional<Vec3> FindHiddenStart(Vec3 goal, std::initializer_list<float> distances);

}  // namespace Sight
