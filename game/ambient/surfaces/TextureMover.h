// Moves the picture on a surface; its size is what the material says.
#pragma once
#include "engine/render/MeshRenderer.h"

class TextureMover : public Component {
    COMPONENT(TextureMover, Component)
public:
    Ref<MeshRenderer> GetRenderer;
    Vec2 MoveVelocity;  // pictures per second

    void OnFrame() override;

private:
    Vec2 _offset;
};
