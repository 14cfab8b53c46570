// A glowing band along the way that its object has taken.
#pragma once
#include <deque>

#include "engine/render/Drawable.h"

namespace eng {

class TrailRenderer : public Drawable {
    COMPONENT(TrailRenderer, Drawable)
public:
    float Lifetime = 0.5f;                      // seconds until a place is forgotten
    float Step = 0.1f;                          // metres between two places that are kept
    float Width = 0.05f;                        // metres
    Colour StartColour, EndColour{1, 1, 1, 0};  // at the object and at the oldest place

    void Clear() { _places.clear(); }

    void OnDisabled() override;
    void OnLateFrame() override;
    void Draw(Frame&) override;

private:
    struct Place {
        Vec3 At;
        double Time;
    };
    std::deque<Place> _places;  // the newest first
};

}  // namespace eng
