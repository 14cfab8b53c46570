// Shows an effect on the whole picture while it is enabled, such as greyness or the red edge of pain.
#pragma once
#include "engine/render/Drawable.h"
#include "engine/render/Material.h"

namespace eng {

class ScreenEffect : public Drawable {
    COMPONENT(ScreenEffect, Drawable)
public:
    Ref<eng::Material> Material;  // must have an Effect
    float Strength = 1;           // 0: the effect is invisible and costs nothing

    // A copy of the material for this component alone, made at first use: its values may be changed.
    eng::Material& OwnMaterial();

    void Draw(Frame&) override;

private:
    std::unique_ptr<eng::Material> _own;
};

}  // namespace eng
