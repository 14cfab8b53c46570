#include "game/weapons/grenades/ExplodingCollisionRocket.h"

#include "engine/math/Random.h"
#include "game/weapons/blasts/ExplosionUtil.h"

DESCRIBE(ExplodingCollisionRocket) {
    FIELDS(ExplosionRadius, ExplosionForce, ExplosionDamage, ExplosionRaycasting, Speed, DestroyAfterSeconds,
           ExplosionPrefabs, ExplosionPoint, CastRadius, ExplosionEvent);
    METHODS((Explosion));
}

// Metres in front of the struck surface: a blast that started inside the object would miss it.
static constexpr float kOffSurface = 0.05f;

std::optional<Hit> ExplodingCollisionRocket::CastPath(Vec3 position, Vec3 direction, float distance,
                                                      float radius) {
    QueryFilter solid{.Layers = kRayLayers, .Triggers = false};
    auto ahead = Physics::Ray(position, direction, distance, solid);
    if (radius <= 0) return ahead;
    auto wide = Physics::SphereCast(position, radius, direction, distance, solid);  // misses what it touches
    return wide && !(ahead && ahead->Distance < wide->Distance) ? wide : ahead;
}

void ExplodingCollisionRocket::SetTarget(Ref<SceneObject> target, const Hit& hit) {
    if (!target) return;
    _aimTarget = target;
    _hitPointLocal = InversePoint(target->World(), hit.Point);
}

void ExplodingCollisionRocket::OnFixedStep() {
    if (_exploded) return;
    Quat rotation = Obj().Rotation();
    float step = Speed * Time::FixedDelta;
    bool arrives = false;
    if (_aimTarget) {
        Vec3 way = _aimTarget->World().Point(_hitPointLocal) - Obj().Position();
        if (Dot(way, way) > 0.0001f) rotation = LookRotation(way);
        arrives = Length(way) < step;
    }
    Vec3 heading = Rotate(rotation, {0, 0, 1});
    if (auto hit = CastPath(Obj().Position(), heading, step, CastRadius)) {
        Vec3 place = hit->Point + hit->Normal * kOffSurface;
        Obj().SetPose({place, rotation});
        return Explosion(place, rotation);
    }
    Obj().SetPose({Obj().Position() + heading * step, rotation});
    if (arrives) _aimTarget = {};  // it broke meanwhile: the rocket flies on
    _autoExplodeTimer += Time::FixedDelta;
    if (_autoExplodeTimer > DestroyAfterSeconds) Explosion();
}

void ExplodingCollisionRocket::Explosion() {
    const SceneObject& place = ExplosionPoint ? *ExplosionPoint : Obj();
    Explosion(place.Position(), place.Rotation());
}

void ExplodingCollisionRocket::Explosion(Vec3 point, Quat rotation) {
    if (std::exchange(_exploded, true)) return;
    ExplosionUtil::Explosion({.Position = point,
                              .Radius = ExplosionRadius,
                              .Damage = ExplosionDamage,
                              .Force = ExplosionForce,
                              .CastToTargets = ExplosionRaycasting,
                              .Except = &Obj()});
    ExplosionEvent.Invoke();
    if (!ExplosionPrefabs.empty()) {
        auto& effect = Random::Pick(ExplosionPrefabs);
        if (effect) effect->Instantiate(point, rotation);
    }
    World::Destroy(Obj());
}
