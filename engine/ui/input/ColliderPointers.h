// On a camera: fingers that hit no control reach the colliders that this camera sees.
#pragma once
#include "engine/core/World.h"
#include "engine/physics/Layers.h"

namespace eng {

class ColliderPointers : public Component {
    COMPONENT(ColliderPointers, Component)
public:
    std::vector<int> Layers;  // empty: all layers that rays hit
    float Reach = 1000;       // metres

    static SceneObject* HitTest(Vec2 screenPoint);  // null when no such component is enabled
    void OnEnabled() override;
    void OnDisabled() override;
};

}  // namespace eng
