// A rocket: it flies straight ahead or follows the exact point that was aimed at, and blows up at the first
// obstacle or when its time runs out.
#pragma once
#include "engine/physics/Physics.h"

class ExplodingCollisionRocket : public Component {
    COMPONENT(ExplodingCollisionRocket, Component)
public:
    float ExplosionRadius = 5, ExplosionForce = 2, ExplosionDamage = 200;
    bool ExplosionRaycasting = true;  // obstacles protect what is behind them
    float Speed = 20;                 // metres per second
    float DestroyAfterSeconds = 4;
    std::vector<Ref<Prefab>> ExplosionPrefabs;  // one of them is shown
    Ref<SceneObject> ExplosionPoint;  // the blast's place when time runs out; null: the rocket's own
    float CastRadius = 0.125f;
    Hook<> ExplosionEvent;

    // The first obstacle in the path of a sphere, or of a line if the radius is 0.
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
