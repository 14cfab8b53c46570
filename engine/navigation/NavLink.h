// A way that doesn't lead over floor: a jump, a ladder, a window. May be moved at any time.
#pragma once
#include "engine/core/World.h"
namespace eng {

class NavLink final : public Component {
    COMPONENT(NavLink, Component)
public:
    Vec3 Start, End{0, 0, 2};  // in the object's space
    bool BothWays = true;
    float Reach = 0.6f;  // how far its ends may lie from the mesh

    void OnEnabled() override;
    void OnDisabled() override;
};

}  // namespace eng
