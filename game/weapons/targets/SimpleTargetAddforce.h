// A hinged target that folds down.
#pragma once
#include "engine/physics/Joints.h"

class SimpleTargetAddforce : public Component {
    COMPONENT(SimpleTargetAddforce, Component)
public:
    Ref<Rigidbody> Target;
    Ref<HingeJoint> Joint;
    float DeadJointPosition = 0;  // degrees
    float LightForce = 0, PowerfulForce = 0;

    void OnDeath();
    // For the physics events of targets, which pass these arguments.
    void AddForceLight(Vec3 way, Vec3 point, Ref<SceneObject> struck);
    void AddForcePowerful(Vec3 way, Vec3 point, Ref<SceneObject> struck);
};
