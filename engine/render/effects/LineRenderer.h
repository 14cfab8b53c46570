// A line through points, such as the trail of a shot. Its colour goes over from one end to the other.
#pragma once
#include "engine/render/Drawable.h"

namespace eng {

class LineRenderer : public Drawable {
    COMPONENT(LineRenderer, Drawable)
public:
    std::vector<Vec3> Points;
    bool InObjectSpace = false;  // else they are points of the world
    float Width = 0.02f;         // metres
    Colour StartColour, EndColour;
    Colour Tint;     // times both
    float Glow = 1;  // 0: covers what is behind it, 1: adds its light

    void Draw(Frame&) override;
};

}  // namespace eng
