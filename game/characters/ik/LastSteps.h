// The last steps into a cover. While the run blends into a still pose, the feet would glide over the ground.
// Here each foot leaves the ground once, comes down where the pose wants it, and stays there.
#pragma once
#include "engine/math/Math.h"

class LastSteps {
public:
    struct Feet {
        Pose Left, Right;  // in the world
    };
    // Moves the feet from `now` to `end`. The body moves at `velocity` and arrives after `seconds`.
    void Begin(const Feet& now, const Feet& end, Vec3 velocity, float seconds);
    void End() { _isEnding = true; }  // gives the feet back to the animation over a moment
    bool IsOn() const { return _share > 0; }

    void Advance(float seconds, const Feet& animated);
    Feet Places(const Feet& animated) const;

private:
    struct Step {
        Pose From, To;
        float Begin = 0, End = 0;  // seconds

        Pose At(float time) const;
    };
    Step _left, _right;
    float _time = 0;
    float _share = 0;  // 1: the steps place the feet; 0: the animation does
    bool _isEnding = false;
};
