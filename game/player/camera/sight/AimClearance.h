// Whether the player's own head and back are out of the way when he aims.
#pragma once

class Humanoid;

namespace AimClearance {

// Whether his target, seen from `eye`, is clear of him on the given side: -1 left, 1 right.
bool IsBeside(const Humanoid& who, Vec3 eye, float side);

}  // namespace AimClearance
