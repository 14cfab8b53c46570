// Shakes the picture: blasts, shots, steps. The nearer the camera, the more.
#pragma once
#include "engine/core/World.h"

namespace eng {

class ImpulseSource : public Component {
    COMPONENT(ImpulseSource, Component)
public:
    Vec3 Turn{0.6f, 0.6f, 0.4f};  // the greatest angles in degrees: nodding, turning, tilting
    Vec3 Way{0.02f, 0.03f, 0};    // the greatest shifts in metres: right, up, ahead
    float Duration = 0.35f;       // seconds until it has died away
    float Frequency = 14;         // swings in each second
    float Reach = 0;              // metres from which on nothing is felt; 0: the same everywhere

    void Shake() { Shake(1); }
    void Shake(float strength);

    // What all shakes do to a camera at this place now: a pose in its own axes.
    static Pose Felt(Vec3 camera);
};

}  // namespace eng
