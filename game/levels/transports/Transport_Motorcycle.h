// A motorcycle for one rider: he mounts it at its entry point, rides along its path and gets off at the end.
#pragma once
#include "engine/audio/AudioSource.h"
#include "engine/math/Spline.h"
#include "engine/physics/Rigidbody.h"
#include "game/characters/Humanoid.h"

class CutPoint_Enter;
class RootmotionHook;
class SimpleBot;

class Transport_Motorcycle : public Component {
    COMPONENT(Transport_Motorcycle, Component)
public:
    bool IsOwned = false;  // somebody has claimed it, for good
    Ref<Humanoid> Driver;
    bool IsDriving = false;
    bool DriverTeleport = false;  // the driver sits on it at once
    Ref<CutPoint_Enter> EnterPoint;
    Ref<SceneObject> SitPosition;
    float EnterAnimationTime = 4;  // seconds to mount, and to get off
    float WheelRadius = 0.37f, WheelSpringHeight = 0.5f;
    Ref<SceneObject> WheelFront, WheelBack;
    float MoveSpeed = 10, Acceleration = 10;
    float MaxTiltAngle = 30;
    float TiltAngleMultiplier = 10;  // degrees of tilt per degree turned in 1/60 second
    float TiltSpeed = 2;
    float PathValueForStartBrake = 0.8f;
    float MinSpeedWhenBrake = 0.5f;  // at the end of the path
    Ref<Spline> Path;
    Ref<AudioSource> MotorAudio;
    Hook<> StartEvent, DriverEnteredEvent, DriverExitEvent;

    void OnEnter(Ref<Humanoid> user);
    void StopDrive();
    void Crash();  // keeps its current speed
    void SetActivePhysics(bool enabled) { Body().SetKinematic(!enabled); }
    void SetVelocity(Vec3 velocity) { Body().SetVelocity(velocity); }
    void PlaceInStartPosition();

    void OnCreated() override;
    void OnEnabled() override { _lastPosition = Obj().Position(); }
    void OnStarted() override;
    void OnFrame() override;
    void OnLateFrame() override;

private:
    struct RestingWheel {
        Ref<SceneObject> Visual;
        Vec3 Position;  // local
    };
    Rigidbody& Body() const { return *Obj().GetComponent<Rigidbody>(); }
    void PlaceOnPath(float way);
    void LetMotionCarry(bool carries);
    void OnDriverRootMotion(Vec3 way, Quat turn);
    void OnDriverDead(float health);
    void PlaceWheel(const RestingWheel&) const;
    Ref<SimpleBot> Bot() const;

    Routine Mount();
    Routine Ride();
    Routine Dismount();

    Ref<RootmotionHook> _driverRootHook;
    RestingWheel _wheels[2];
    Vec3 _velocity, _lastPosition;
};
