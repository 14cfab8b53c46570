// A small thing on a ring: swings below it like a pendulum when the ring moves.
#pragma once
#include "engine/core/SceneObject.h"

namespace eng {

// Turns its object about its origin, in the late callbacks. By then the ring has moved.
class JiggleJoint final : public Component {
    COMPONENT(JiggleJoint, Component)
public:
    Vec3 CentreOfMass{0, -0.03f, 0};  // in the object's space
    float Damping = 3;                // how fast it comes to rest, per second
    float Gravity = 9.8f;

    void OnEnabled() override { _isHanging = false; }
    void OnLateFrame() override;

private:
    void Swing(Vec3 ring, float length, float seconds);

    bool _isHanging = false;  // false: it starts at rest
    Vec3 _ring, _mass, _velocity;
};

}  // namespace eng
