// Flies a helicopter along its spline from way point to way point and fires its two guns in volleys. Only the
// level tells it where to go and whom to shoot at.
#pragma once
#include "engine/math/Curve.h"
#include "engine/math/Spline.h"
#include "game/enemies/IStrengthened.h"
#include "game/weapons/Weapon.h"

class HelicopterWayPoint;

class HelicopterMover : public Component, public IStrengthened {
    COMPONENT(HelicopterMover, Component)
public:
    Ref<Spline> Path;
    float MoveSpeed = 10;     // metres per second
    float MoveDampTime = 30;  // sixtieths of a second by which it lags behind
    float FlyingSpeed = 0;    // current
    float MinRollSpeed = 0, MaxRollSpeed = 10;
    Curve RollCurve = Curve::Linear(0, 0, 1, 1);  // how much it leans, from the least to the greatest speed
    Ref<Weapon> Rifle1, Rifle2;
    float ShootDuration = 3, DelayDuration = 4;  // seconds
    Vec2 AngleLimit{40, 60};                     // degrees that the guns turn up or down, and sideways
    Vec3 MoveDirection;                          // current; zero when it stands still

    void MoveTo(Ref<HelicopterWayPoint>);
    void ShootTo(Ref<SceneObject> target);
    void StopAll();  // stops firing; it flies on

    bool IsTargeting() const { return _isTargeting; }
    void Strengthen(float, float damage) override;

    void OnFrame() override;
    void OnDisabled() override;

private:
    Routine Fly(Ref<HelicopterWayPoint> point);
    Routine Shoot();
    void Lean();
    void Aim(Weapon& gun) const;

    Ref<SceneObject> _shootTarget;
    bool _isTargeting = false;
    RoutineHandle _movement, _volleys;
};
