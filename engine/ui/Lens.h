// While it is switched on, the player looks through a lens: what floats in the world is seen within it only.
#pragma once
#include "engine/core/World.h"

namespace eng {

class Lens : public Component {
    COMPONENT(Lens, Component)
public:
    float Radius = 0.4f;  // from the middle of the picture, in its heights

    static bool Hides(Vec2 screenPoint);
    void OnEnabled() override;
    void OnDisabled() override;
};

}  // namespace eng
