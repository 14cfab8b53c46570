// Pushes for bodies that scenes and targets call for.
#pragma once
#include "engine/physics/Rigidbody.h"

// One push and one spin for the body on its object.
class PhysicsEffector : public Component {
    COMPONENT(PhysicsEffector, Component)
public:
    Vec3 Force, ForceMin;
    bool RandomForce = false;  // between the two, on each axis
    ::ForceMode ForceType = ForceMode::Force;
    bool ForceIsLocal = false;  // the force is taken from the world into the object's space before use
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

// Pushes a body like a jet, for a time or until it is stopped: away from where its object looks.
class PhysicsThrustEffector : public Component {
    COMPONENT(PhysicsThrustEffector, Component)
public:
    float ThrustForce = 10;
    ::ForceMode ThrustMode = ForceMode::VelocityChange;
    float FluctuationsOffset = 0;  // the thrust wavers by as much
    float FluctuationsPeriod = 0;  // seconds from one value to the next; 0: it is even
    bool UseTimer = false;
    float ThrustTime = 1;  // seconds
    Hook<> StartEvent, StopEvent;

    bool IsActive() const { return _isActive; }
    void Activate();  // again: the time begins anew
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
