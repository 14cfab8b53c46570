#include "game/weapons/targets/PhysicsEffectors.h"

#include "engine/math/Random.h"

DESCRIBE(PhysicsEffector) {
    FIELDS(Force, ForceMin, RandomForce, ForceType, ForceIsLocal, Torque, TorqueMin, RandomTorque,
           RandomTorqueForDirection, TorqueType, TorqueIsLocal, DisableKinematic);
    METHODS(Apply, ApplyForce, ApplyTorque);
}
DESCRIBE(PhysicsThrustEffector) {
    FIELDS(_rigidbody, ThrustForce, ThrustMode, FluctuationsOffset, FluctuationsPeriod, UseTimer, ThrustTime,
           StartEvent, StopEvent);
    METHODS(Activate, Stop);
}

static Vec3 Between(Vec3 least, Vec3 greatest) {
    return {Random::Range(least.x, greatest.x), Random::Range(least.y, greatest.y),
            Random::Range(least.z, greatest.z)};
}

// ---- One push
static Vec3 ToLocal(const SceneObject& object, Vec3 way) {
    return InversePoint(object.World(), object.Position() + way);
}

void PhysicsEffector::ApplyForce() {
    if (!_rigidbody) return;
    if (DisableKinematic) _rigidbody->SetKinematic(false);
    Vec3 force = RandomForce ? Between(ForceMin, Force) : Force;
    if (ForceIsLocal) force = ToLocal(Obj(), force);
    _rigidbody->AddForce(force, ForceType);
}

void PhysicsEffector::ApplyTorque() {
    if (!_rigidbody) return;
    if (DisableKinematic) _rigidbody->SetKinematic(false);
    Vec3 torque = RandomTorque ? Between(TorqueMin, Torque) : Torque;
    auto side = [] { return Random::Range(0, 100) <= 50 ? -1.f : 1.f; };
    if (RandomTorque && RandomTorqueForDirection)
        torque = {torque.x * side(), torque.y * side(), torque.z * side()};
    if (TorqueIsLocal) torque = ToLocal(Obj(), torque);
    _rigidbody->AddTorque(torque, TorqueType);
}

// ---- The jet
void PhysicsThrustEffector::OnStarted() {
    if (!_rigidbody) return;
    _rigidbody->MaxAngularVelocity = 573;  // degrees per second: a gas bottle whirls, but isn't a blur
    _rigidbody->Changed();
}

void PhysicsThrustEffector::Activate() {
    _thrustTimer = ThrustTime;
    if (_isActive) return;
    _isActive = true;
    _fluctuationPart = 1;
    _fluctuationFrom = _fluctuationTo = 0;
    StartEvent.Invoke();
}

void PhysicsThrustEffector::Stop() {
    if (std::exchange(_isActive, false)) StopEvent.Invoke();
}

void PhysicsThrustEffector::OnFixedStep() {
    if (!_isActive || !_rigidbody) return;
    Vec3 push = -Obj().Forward() * (ThrustForce + Fluctuation());
    _rigidbody->AddForceAt(push, Obj().Position(), ThrustMode);
    if (!UseTimer) return;
    _thrustTimer -= Time::FixedDelta;
    if (_thrustTimer <= 0) Stop();
}

float PhysicsThrustEffector::Fluctuation() {
    if (FluctuationsPeriod <= 0) return 0;
    if (_fluctuationPart >= 1) {
        _fluctuationFrom = _fluctuationTo;
        _fluctuationTo = Random::Range(-FluctuationsOffset, FluctuationsOffset);
        _fluctuationPart = 0;
    }
    _fluctuationPart = std::min(_fluctuationPart + Time::FixedDelta / FluctuationsPeriod, 1.f);
    return Lerp(_fluctuationFrom, _fluctuationTo, _fluctuationPart);
}
