// A pickup on its way through a level. It drives along its path; soldiers ride on its seats.
#pragma once
#include "engine/math/Spline.h"
#include "game/core/ICondition.h"
#include "game/enemies/vehicles/VehicleWheels.h"
#include "game/levels/transports/TransportBase.h"
#include "game/weapons/damage/IDamageable.h"

class OpenableDoor;

class Transport_Pickup : public TransportBase, public IDamageable, public ICondition {
    COMPONENT(Transport_Pickup, TransportBase)
public:
    using Wheel = VehicleWheel;

    Ref<Spline> StartPath;
    Ref<OpenableDoor> LeftDoor;
    Ref<SceneObject> Body;  // shakes, and dips when the car brakes
    float BodyShakeMaxAngles = 2;
    float BodyShakeSpeed = 50;  // degrees a second
    std::vector<Wheel> Wheels;
    Ref<SplineWalker> Walker;
    float StartBrakeDistance = 0.8f;  // metres before the end of its path
    float BrakeBodyAngle = 2;
    float SteerSpeed = 10;
    float SteerFactor = 80;  // degrees of steering per degree turned in a physics step
    float Health = 100;
    Hook<> SetOutEvent, DestroyEvent, DestinationEvent;
    std::vector<Ref<MeshRenderer>> Renderers;
    Ref<Material> ExplodedMaterial;

    void SetPath(Ref<Spline> path);  // from its beginning; a wreck stays where it is
    void DoorOpen();
    void DoorClose();
    void OnDestination() { DestinationEvent.Invoke(); }

    bool IsAlive() const { return Health > 0; }
    DamageResult OnDamage(DamageData) override;
    bool IsComplete() const override { return !IsAlive(); }

    void OnCreated() override;
    void OnEnabled() override { _lastPosition = Obj().Position(); }
    void OnStarted() override;
    void OnFrame() override;

private:
    void Sway(float speed);
    void OnAfterDestroy();

    Vec3 _lastPosition, _moveDelta;
    VehicleSteering _steering;
    float _brakeAngle = 0;
    Vec3 _bodyShakeAngles, _bodyShakeAnglesTarget;
};
