// How large what is seen of an object is.
#pragma once
#include "engine/physics/Collider.h"
#include "engine/render/Drawable.h"

struct GOBoundsCalculator {
    // Along the world's axes; holds the object's own place, too.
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
