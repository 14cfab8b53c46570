// Smooth random values, without jumps.
#pragma once

namespace eng {

// From 0 to 1; the same place always gives the same value. Places less than 1 apart have similar values.
float Noise(float x, float y);

}  // namespace eng
