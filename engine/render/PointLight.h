// A light that shines in all directions from its object.
#pragma once
#include "engine/core/World.h"
#include "engine/math/Colour.h"

namespace eng {

class PointLight : public Component {
    COMPONENT(PointLight, Component)
public:
    Colour Tint;
    float Intensity = 1;
    float Range = 8;  // metres
};

}  // namespace eng
