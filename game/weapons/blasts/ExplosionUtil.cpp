#include "game/weapons/blasts/ExplosionUtil.h"

#include "game/weapons/damage/IDamageable.h"

namespace {

// Those whom a blast has hurt already. They are few.
class Victims {
public:
    bool Add(Ref<SceneObject> victim) {
        if (std::find(_all.begin(), _all.end(), victim) != _all.end()) return false;
        _all.push_back(victim);
        return true;
    }

private:
    std::vector<Ref<SceneObject>> _all;
};

Ref<SceneObject> VictimOf(IDamageable& damageable, SceneObject& struck) {
    auto victim = damageable.GetDamagedObject();
    return victim ? victim : Ref<SceneObject>(&struck);
}

bool Crosses(Vec3 from, Vec3 way, float length, const Bounds& box) {
    float enter = 0, leave = length;
    auto clip = [&](float at, float speed, float low, float high) {
        if (std::fabs(speed) < 1e-9f) return at >= low && at <= high;
        float a = (low - at) / speed, b = (high - at) / speed;
        enter = std::max(enter, std::min(a, b));
        leave = std::min(leave, std::max(a, b));
        return enter <= leave;
    };
    return clip(from.x, way.x, box.Low.x, box.High.x) && clip(from.y, way.y, box.Low.y, box.High.y) &&
           clip(from.z, way.z, box.Low.z, box.High.z);
}

template <class IsWanted>
std::vector<Hit> CastFan(Vec3 position, Vec3 forward, float radius, int step, uint32_t ignoredLayers,
                         IsWanted isWanted) {
    std::vector<Hit> hits;
    if (step <= 0 || 360 - step < 1) return hits;
    for (int yaw = 0; yaw < 360 - step; yaw += step)
        for (int pitch = 0; pitch < 360 - step; pitch += step) {
            Vec3 way = Rotate(Euler({float(pitch), float(yaw), 0}), forward);
            if (!isWanted(way)) continue;
            auto hit = Physics::Ray(position, way, radius, {.Layers = ~ignoredLayers, .Triggers = false});
            if (hit && std::none_of(hits.begin(), hits.end(),
                                    [&](const Hit& other) { return other.Collider == hit->Collider; }))
                hits.push_back(*hit);
        }
    return hits;
}

}  // namespace

void ExplosionUtil::Explosion(const Blast& blast) {
    Victims victims;
    for (Collider* collider : Physics::Overlap(blast.Position, blast.Radius)) {
        SceneObject& struck = collider->Obj();
        if (&struck == blast.Except) continue;
        Vec3 way = Normalized(struck.Position() - blast.Position);
        Hit hit{.Point = struck.Position(), .Normal = way};
        if (blast.CastToTargets && !CastToTarget(blast.Position, *collider, hit)) continue;
        auto damageable = struck.GetComponent<IDamageable>();
        if (!damageable) continue;
        Ref<SceneObject> victim = VictimOf(*damageable, struck);
        if (!victims.Add(victim)) continue;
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

void ExplosionUtil::Cast(Vec3 position, float radius, float damage, const DamageType& type,
                         const SceneObject* except) {
    constexpr int kStep = 5;     // degrees
    std::vector<Bounds> wanted;  // of all that can be hurt
    for (Collider* collider : Physics::Overlap(position, radius, {.Layers = kAllLayers, .Triggers = false}))
        if (collider->Obj().GetComponentInParent<IDamageable>()) wanted.push_back(collider->GetBounds());
    if (wanted.empty()) return;
    Victims victims;
    for (const Hit& hit : SphereRayCast::Cast(position, {0, 0, 1}, radius, kStep, 0, wanted)) {
        if (!hit.Object || hit.Object.Get() == except) continue;
        auto damageable = hit.Object->GetComponentInParent<IDamageable>();
        if (!damageable) continue;
        Ref<SceneObject> victim = VictimOf(*damageable, *hit.Object);
        if (!victims.Add(victim)) continue;
        damageable->OnDamage({.Type = type,
                              .Value = damage,
                              .Point = hit.Point,
                              .Normal = hit.Normal,
                              .DamagedObject = victim,
                              .HitObject = hit.Object});
    }
}

std::vector<Hit> SphereRayCast::Cast(Vec3 position, Vec3 forward, float radius, int step,
                                     uint32_t ignoredLayers) {
    return CastFan(position, forward, radius, step, ignoredLayers, [](Vec3) { return true; });
}

std::vector<Hit> SphereRayCast::Cast(Vec3 position, Vec3 forward, float radius, int step,
                                     uint32_t ignoredLayers, const std::vector<Bounds>& wanted) {
    return CastFan(position, forward, radius, step, ignoredLayers, [&](Vec3 way) {
        return std::any_of(wanted.begin(), wanted.end(),
                           [&](const Bounds& box) { return Crosses(position, way, radius, box); });
    });
}
