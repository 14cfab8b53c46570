// What the player sees now.
#pragma once

class HumanoidBody;

namespace Sight {

bool Sees(Vec3 point);  // it is in the picture, and no wall stands before it
bool Sees(const HumanoidBody&);
bool CanHit(Vec3 point);  // nor does a wall stand before his gun

// Where somebody may come from without being seen, with a way to that place. The first of the distances
// (metres) at which there is such a place.
std::optional<Vec3> FindHiddenStart(Vec3 goal, std::initializer_list<float> distances);

}  // namespace Sight
