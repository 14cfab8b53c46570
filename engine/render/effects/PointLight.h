// A light that shines from its object: to all sides, or in a cone along its z.
#pragma once
#include "engine/render/Drawable.h"

namespace eng {

class PointLight : public Drawable {
    COMPONENT(PointLight, Drawable)
public:
    Colour Tint;
    float Intensity = 1;
    float Range = 8;       // metres
    float Angle = 360;     // degrees of the cone; 360: to all sides
    bool IsBaked = false;  // the light is baked into the meshes' colours: it gives none itself

    void Draw(Frame&) override;
};

}  // namespace eng
