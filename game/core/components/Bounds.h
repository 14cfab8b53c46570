// Measures the visible parts of an object.
#pragma once
#include "engine/physics/Collider.h"
#include "engine/render/Drawable.h"

struct GOBoundsCalculator {
    // A box along the world's axes. It also contains the object's own position.
    static Bounds Calculate(const SceneObject& object);
};

// For developers: keeps the box around an object, in its own space, and draws its edges.
class ManualBounds : public Drawable {
    COMPONENT(ManualBounds, Drawable)
public:
    Bounds Sizes;

    void Calculate();
    void Draw(Frame&) override;
};
