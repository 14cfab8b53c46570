// Scrolls the texture on a surface. The material decides how large the texture is.
#pragma once
#include "engine/render/MeshRenderer.h"

class TextureMover : public Component {
    COMPONENT(TextureMover, Component)
public:
    Ref<MeshRenderer> GetRenderer;
    Vec2 MoveVelocity;  // textures per second

    void OnFrame() override;

private:
    Vec2 _offset;
};
