// A rocket: it flies ahead, or after the very point that was aimed at, and blows up at the first thing in its
// way or when its time is over.
#pragma once
#include "engine/physics/Physics.h"

class ExplodingCollisionRocket : public Component {
    COMPONENT(ExplodingCollisionRocket, Component)
public:
    float ExplosionRadius = 5, ExplosionForce = 2, ExplosionDamage = 200;
    bool ExplosionRaycasting = true;  // what stands behind something is safe
    float Speed = 20;                 // metres per second
    float DestroyAfterSeconds = 4;
    std::vector<Ref<Prefab>> ExplosionPrefabs;  // one of them is shown
    Ref<SceneObject> ExplosionPoint;  // of the blast when time is over; the rocket itself without one
    float CastRadius = 0.125f;
    Hook<> ExplosionEvent;

    // The first thing in the way: of a sphere, or of a line when it has no radius.
    static std::optional<Hit> CastPath(Vec3 position, Vec3 direction, float distance, float radius);

    void SetTarget(Ref<SceneObject> target, const Hit&);
    void Explosion();
    void Explosion(Vec3 point, Quat rotation);

    void OnFixedStep() override;

private:
    Ref<SceneObject> _aimTarget;
    Vec3 _hitPointLocal;  // in the target's space
    float _autoExplodeTimer = 0;
    bool _exploded = false;
};
