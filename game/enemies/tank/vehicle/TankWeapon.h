// A tank's cannon.
#pragma once
#include "engine/content/Scenes.h"

class TankWeapon : public Component {
    COMPONENT(TankWeapon, Component)
public:
    float FireCooldown = 1;  // seconds from shot to shot
    Ref<SceneObject> ShootPoint;
    Ref<Prefab> Projectile;  // with an ExplodingCollisionRocket
    float DamageMultiplier = 1;
    Hook<> FireEvent;  // after each shot

    bool CanFire() const { return _lastFireTime < 0 || Time::Now >= _lastFireTime + FireCooldown; }
    bool Fire();  // false: it is still cooling down
    void FireForce() { OneShot(); }
    void OneShot();

private:
    double _lastFireTime = -1;
};
