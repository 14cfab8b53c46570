// A stain on the surfaces around it: soot, damp, spilled paint. It darkens what it covers.
#pragma once
#include "engine/render/Drawable.h"

namespace eng {

class Decal : public Drawable {
    COMPONENT(Decal, Drawable)
public:
    Vec2 Size{1, 1};     // metres
    float Depth = 0.4f;  // metres along the object's z within which surfaces are stained
    Colour Tint{0, 0, 0, 1};
    float Ragged = 0.5f;  // 0: a soft spot, 1: torn edges
    float Lifetime = 0;   // seconds until it has faded; 0: it stays

    void OnEnabled() override;
    void Draw(Frame&) override;

private:
    double _since = 0;
};

}  // namespace eng
