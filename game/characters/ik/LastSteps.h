// The last steps into a cover. While his run fades into a still pose, feet would glide over the ground: here
// each leaves it once, comes down where the pose wants it, and stays there.
#pragma once
#include "engine/math/Math.h"

class LastSteps {
public:
    struct Feet {
        Pose Left, Right;  // in the world
    };
    // From where they are to where they will stand. He moves with that speed and arrives after so many
    // seconds.
    void Begin(const Feet& now, const Feet& end, Vec3 velocity, float seconds);
    void End() { _isEnding = true; }  // the motion has them again, after a moment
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
    float _share = 0;  // 1 while the steps count, 0 while the motion does
    bool _isEnding = false;
};
