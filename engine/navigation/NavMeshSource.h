// Builds the level's mesh when the level starts.
#pragma once
#include "engine/core/World.h"
namespace eng {

class NavMeshSource final : public Component {
    COMPONENT(NavMeshSource, Component)
public:
    std::vector<int> Layers;  // empty: all
    float Radius = 0.2f, Height = 1.8f, Step = 0.35f, Slope = 45, Cell = 0.1f;
    float Reach = 0;  // metres to each side of its object; 0: the whole scene

    void OnStarted() override;
};

}  // namespace eng
