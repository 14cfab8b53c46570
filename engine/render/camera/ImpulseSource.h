// Shakes the picture: blasts, shots, steps. The nearer the camera, the more.
#pragma once
#include "engine/core/World.h"

namespace eng {

class ImpulseSource : public Component {
    COMPONENT(ImpulseSource, Component)
public:
    Vec3 Turn{0.6f, 0.6f, 0.4f};  // most degrees: nodding, turning, tilting
    Vec3 Way{0.02f, 0.03f, 0};    // most metres: right, up, ahead
    float Duration = 0.35f;       // seconds until it has died away
    float Frequency = 14;         // swings in each second
    float Reach = 0;              // metres at which nothing is felt any more; 0: everywhere alike

    void Shake() { Shake(1); }
    void Shake(float strength);

    // What all shakes do to a camera at this place now: a pose in its own axes.
    static Pose Felt(Vec3 camera);
};

}  // namespace eng
