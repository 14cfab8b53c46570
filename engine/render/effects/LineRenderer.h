// A line through points, such as the trail of a shot. Its colour blends from one end to the other.
#pragma once
#include "engine/render/Drawable.h"

namespace eng {

class LineRenderer : public Drawable {
    COMPONENT(LineRenderer, Drawable)
public:
    std::vector<Vec3> Points;
    bool InObjectSpace = false;  // false: the points are in the world's space
    float Width = 0.02f;         // metres
    Colour StartColour, EndColour;
    Colour Tint;     // multiplies both colours
    float Glow = 1;  // 0: covers what is behind it, 1: adds its light

    void Draw(Frame&) override;
};

}  // namespace eng
