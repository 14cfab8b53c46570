// Colours along a line or over a time.
#pragma once
#include "engine/core/describe/Describe.h"
#include "engine/math/Colour.h"

namespace eng {

struct GradientKey {
    float Time = 0;
    eng::Colour Colour;
};
RECORD(GradientKey, Time, Colour)

struct Gradient {
    std::vector<GradientKey> Keys;  // in the order of their times

    Colour At(float time) const;  // blends between the keys; white without any
};
RECORD(Gradient, Keys)

}  // namespace eng
