// How a drone flies: it tilts toward its goal, and only the tilt carries it there.
#pragma once
#include "game/core/components/UILineRenderer.h"
#include "game/enemies/drone/SimplePID.h"

class Quadrocopter : public Component {
    COMPONENT(Quadrocopter, Component)
public:
    std::vector<Ref<SceneObject>> Rotors;  // the first two turn the opposite way to the rest
    float RotorsSpeed = 1000;              // degrees per second
    Ref<SceneObject> FollowTarget;         // its goal; if not set, the point it was sent to
    bool LookAimTarget = false;            // it faces AimTarget instead of its goal
    Ref<SceneObject> AimTarget;
    SimplePID ForwardPID, StrafePID, HeightPID;
    float InputSmooth = 5;                     // how fast it responds, per second
    float RollsSpeed = 100, MaxRolls = 20;     // degrees of tilt
    float YawSpeed = 10, YawChangeSpeed = 2;   // degrees per second, and how fast it gets up to that
    float HeightSpeed = 10, MoveSpeed = 5;     // metres per second
    float NoisePower = 0.5f, NoiseTime = 2;    // how far it drifts, in metres; seconds
    Ref<UILineRenderer> PIDDebugX, PIDDebugZ;  // if both are set, they plot how far it is from its goal
    float PIDGraphScaleX = 2, PIDGraphScaleY = 10;
    float PIDDebugUpdateDelay = 0.5f;  // seconds

    void MoveTo(Vec3 position);
    void Follow(Ref<SceneObject> target);  // null: it stays where it is
    void Yaw(float input);

    void OnCreated() override { _lookTarget = Obj().Forward(); }
    void OnFrame() override;

private:
    Vec3 Drift();
    Vec3 FindLookDirection() const;
    void Tilt();
    void Turn(float heading);
    void TurnRotors();
    void PIDDebugUpdate();

    Vec3 _targetPosition, _lookTarget;
    Vec3 _inputSmooth;  // across, up, ahead
    Vec3 _thrustVector;
    float _yawVector = 0;
    float _noiseTime = 0;  // 0 to 1
    std::vector<Vec2> _pidDebugPointsX, _pidDebugPointsZ;
    float _PIDDebugUpdateTimer = 0;
};
