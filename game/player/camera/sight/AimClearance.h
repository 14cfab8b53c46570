// Whether the player's own head and back are out of the way when he aims.
#pragma once

class Humanoid;

namespace AimClearance {

// Seen from the eye, what he aims at is on its side of him: -1 left, 1 right.
bool IsBeside(const Humanoid& who, Vec3 eye, float side);

}  // namespace AimClearance
