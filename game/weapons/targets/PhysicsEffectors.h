// Components that push physics bodies when a scene or a target calls them.
#pragma once
#include "engine/physics/Rigidbody.h"

// Gives the body on its object one push and one spin.
class PhysicsEffector : public Component {
    COMPONENT(PhysicsEffector, Component)
public:
    Vec3 Force, ForceMin;
    bool RandomForce = false;  // between ForceMin and Force on each axis
    ::ForceMode ForceType = ForceMode::Force;
    bool ForceIsLocal = false;  // the force is converted from world to object space before use
    Vec3 Torque, TorqueMin;
    bool RandomTorque = false;
    bool RandomTorqueForDirection = false;  // each axis may turn the other way
    ::ForceMode TorqueType = ForceMode::Force;
    bool TorqueIsLocal = false;
    bool DisableKinematic = true;

    void Apply() {
        ApplyForce();
        ApplyTorque();
    }
    void ApplyForce();
    void ApplyTorque();

    void OnCreated() override { _rigidbody = Obj().GetComponent<Rigidbody>(); }

private:
    Ref<Rigidbody> _rigidbody;
};

// Pushes a body like a jet, for a set time or until it is stopped. The push is opposite to the object's
// forward direction.
class PhysicsThrustEffector : public Component {
    COMPONENT(PhysicsThrustEffector, Component)
public:
    float ThrustForce = 10;
    ::ForceMode ThrustMode = ForceMode::VelocityChange;
    float FluctuationsOffset = 0;  // how much the thrust wavers
    float FluctuationsPeriod = 0;  // seconds from one value to the next; 0: steady thrust
    bool UseTimer = false;
    float ThrustTime = 1;  // seconds
    Hook<> StartEvent, StopEvent;

    bool IsActive() const { return _isActive; }
    void Activate();  // another call restarts the time
    void Stop();

    void OnStarted() override;
    void OnFixedStep() override;

private:
    float Fluctuation();

    Ref<Rigidbody> _rigidbody;
    bool _isActive = false;
    float _thrustTimer = 0;
    float _fluctuationPart = 1, _fluctuationFrom = 0, _fluctuationTo = 0;
};
