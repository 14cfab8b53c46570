// Smooth chance: values that wander without jumps.
#pragma once

namespace eng {

// From 0 to 1; the same place always gives the same value. Neighbours less than 1 apart are alike.
float Noise(float x, float y);

}  // namespace eng
