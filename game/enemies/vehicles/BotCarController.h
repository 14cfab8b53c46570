// An enemy car. It drives along its path by itself, and only blasts destroy it.
#pragma once
#include "engine/math/Spline.h"
#include "game/core/ICondition.h"
#include "game/enemies/vehicles/VehicleWheels.h"
#include "game/weapons/damage/IDamageable.h"

class BotCarController : public Component, public IDamageable, public ICondition {
    COMPONENT(BotCarController, Component)
public:
    using Wheel = VehicleWheel;

    Ref<Spline> StartPath;
    float Health = 100;
    DamageType ReceiveDamageFilter = DamageTypes::Explosion;  // "none": every kind
    Hook<> DestroyEvent;
    float SuspensionDistance = 1;  // metres from an axle to the lowest ground
    std::vector<Wheel> Wheels;
    Ref<SplineWalker> Walker;
    Ref<SceneObject> Body;  // dips when the car brakes
    std::vector<Ref<MeshRenderer>> Renderers;
    Ref<SceneObject> ExplodedEffect;
    Ref<Material> ExplodedMaterial;
    float ExplodeVelocity = 2, ExplodeVelocityUp = 2;  // metres a second, from the blast that destroys it
    float SteerSpeed = 10;
    float SteerFactor = 80;  // degrees of steering for each degree that the car turns in a physics step
    float BrakeBodyAngle = 2;

    void SetPath(Ref<Spline> path);  // it starts where the path begins; a wreck stays where it is

    bool IsAlive() const { return Health > 0; }
    DamageResult OnDamage(DamageData) override;
    bool IsComplete() const override { return !IsAlive(); }

    void OnCreated() override;
    void OnEnabled() override { _lastPosition = Obj().Position(); }
    void OnStarted() override;
    void OnFrame() override;

private:
    void Dip(float speed);
    void OnAfterDestroy(const DamageData&);

    Vec3 _lastPosition, _moveDelta;
    float _previousSpeed = 0;
    VehicleSteering _steering;
};
