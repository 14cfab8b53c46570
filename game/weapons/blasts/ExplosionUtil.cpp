#include "game/weapons/blasts/ExplosionUtil.h"

#include <set>

#include "game/weapons/damage/IDamageable.h"

namespace {

Ref<SceneObject> VictimOf(IDamageable& damageable, SceneObject& struck) {
    auto victim = damageable.GetDamagedObject();
    return victim ? victim : Ref<SceneObject>(&struck);
}

// Whether the ray passes through the sphere around the box.
bool MayCross(Vec3 from, Vec3 way, const Bounds& box) {
    Vec3 middle = box.Middle() - from;
    Vec3 nearest = way * std::max(Dot(middle, way), 0.f);
    return Length(middle - nearest) <= Length(box.High - box.Low) / 2;
}

}  // namespace

void ExplosionUtil::Explosion(const Blast& blast) {
    std::set<uint64_t> hurt;  // the victims' keys
    for (Collider* collider : Physics::Overlap(blast.Position, blast.Radius)) {
        SceneObject& struck = collider->Obj();
        if (&struck == blast.Except) continue;
        Vec3 way = Normalized(struck.Position() - blast.Position);
        Hit hit{.Point = struck.Position(), .Normal = way};
        if (blast.CastToTargets && !CastToTarget(blast.Position, *collider, hit)) continue;
        auto damageable = struck.GetComponent<IDamageable>();
        if (!damageable) continue;
        Ref<SceneObject> victim = VictimOf(*damageable, struck);
        if (!hurt.insert(victim.Key()).second) continue;
        DamageData damage = blast.Base;
        damage.Type = DamageTypes::Explosion;
        damage.Value = blast.Damage;
        damage.Direction = way;
        damage.Point = hit.Point;
        damage.Normal = hit.Normal;
        damage.Impulse = blast.Force;
        damage.DamagedObject = victim;
        damage.HitObject = &struck;
        damageable->OnDamage(damage);
    }
}

bool ExplosionUtil::CastToTarget(Vec3 castPoint, const Collider& target, Hit& hit) {
    constexpr float kReach = 100;
    auto first = Physics::Ray(castPoint, target.BoundsCenter() - castPoint, kReach);
    hit = first.value_or(Hit{});
    return !first || first->Collider.Get() == &target;
}

void ExplosionUtil::Cast(Vec3 position, float radius, DamageData damage, const SceneObject* except) {
    constexpr int kStep = 5;     // degrees
    std::vector<Bounds> wanted;  // the boxes of everything that can be hurt
    for (Collider* collider : Physics::Overlap(position, radius, {.Layers = kAllLayers, .Triggers = false}))
        if (collider->Obj().GetComponentInParent<IDamageable>()) wanted.push_back(collider->GetBounds());
    if (wanted.empty()) return;
    std::set<uint64_t> hurt;  // the victims' keys
    for (const Hit& hit : SphereRayCast::Cast(position, {0, 0, 1}, radius, kStep, 0, wanted)) {
        if (!hit.Object || hit.BodyObject.Get() == except) continue;
        auto damageable = hit.Object->GetComponentInParent<IDamageable>();
        if (!damageable) continue;
        damage.DamagedObject = VictimOf(*damageable, *hit.Object);
        if (!hurt.insert(damage.DamagedObject.Key()).second) continue;
        damage.Point = hit.Point;
        damage.Normal = hit.Normal;
        damage.HitObject = hit.Object;
        damageable->OnDamage(damage);
    }
}

std::vector<Hit> SphereRayCast::Cast(Vec3 position, Vec3 forward, float radius, int step,
                                     uint32_t ignoredLayers, const std::vector<Bounds>& wanted) {
    std::vector<Hit> hits;
    if (step <= 0 || 360 - step < 1) return hits;
    for (int yaw = 0; yaw < 360 - step; yaw += step)
        for (int pitch = 0; pitch < 360 - step; pitch += step) {
            Vec3 way = Rotate(Euler({float(pitch), float(yaw), 0}), forward);
            auto mayCross = [&](const Bounds& box) { return MayCross(position, way, box); };
            if (!wanted.empty() && std::none_of(wanted.begin(), wanted.end(), mayCross)) continue;
            auto hit = Physics::Ray(position, way, radius, {.Layers = ~ignoredLayers, .Triggers = false});
            auto isSame = [&](const Hit& other) { return other.Collider == hit->Collider; };
            if (hit && std::none_of(hits.begin(), hits.end(), isSame)) hits.push_back(*hit);
        }
    return hits;
}
