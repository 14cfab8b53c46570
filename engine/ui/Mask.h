// Clips everything below its object to its rectangle, which may have round corners but must not be turned.
#pragma once
#include "engine/core/World.h"
#include "engine/ui/UiTypes.h"

namespace eng {

class Mask : public Component {
    COMPONENT(Mask, Component)
public:
    float Radius = 0;  // canvas units
    Sides Grow;
};

}  // namespace eng
