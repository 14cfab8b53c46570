// Finds things below an object, and measures what is seen of them.
#pragma once
#include "engine/physics/Collider.h"
#include "engine/render/Drawable.h"

struct TransformExtensions {
    // The first below the parent that has the name, each child before what hangs on it.
    static SceneObject* FindR(const SceneObject* parent, std::string_view childName, bool ignoreCase = false);
};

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
