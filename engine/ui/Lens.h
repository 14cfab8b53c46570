// While it is enabled, the player looks through a lens: canvases in the world are visible only inside it.
#pragma once
#include "engine/core/World.h"

namespace eng {

class Lens : public Component {
    COMPONENT(Lens, Component)
public:
    float Radius = 0.4f;  // from the middle of the picture, in parts of its height

    static bool Hides(Vec2 screenPoint);
    void OnEnabled() override;
    void OnDisabled() override;
};

}  // namespace eng
