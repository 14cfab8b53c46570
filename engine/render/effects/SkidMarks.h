// Dark tracks that wheels and chains leave on the ground.
#pragma once
#include "engine/render/Drawable.h"

namespace eng {

class SkidMarks : public Drawable {
    COMPONENT(SkidMarks, Drawable)
public:
    Colour Tint{0.12f, 0.1f, 0.09f, 1};
    int Most = 256;       // the oldest go first
    float Lifetime = 20;  // seconds until a mark has faded; 0: it stays

    // Continues the track from the mark `last`, or begins a new track when `last` is below 0. Returns the
    // number to pass as `last` next time; it stays the same near the last mark. `size`: metres across.
    int Add(Vec3 position, Vec3 normal, float opacity, int last, float size);

    void Draw(Frame&) override;

private:
    struct Mark {
        Vec3 Position, Normal;
        float Opacity, Size;
        int Before;  // the number of the mark before it in the track
        double Time;
    };
    const Mark* Find(int number) const;  // null when the mark is gone

    std::vector<Mark> _marks;  // a ring
    int _next = 0;             // the number of the next mark
};

}  // namespace eng
