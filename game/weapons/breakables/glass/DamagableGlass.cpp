#include "game/weapons/breakables/glass/DamagableGlass.h"

#include "engine/math/Random.h"
#include "engine/physics/Physics.h"

DESCRIBE(DamagableGlass) {
    FIELDS(NormalView, PartsRoot, BrokePower, ShardLifetime, BrokeEvent);
    METHODS(Rebuild, Recover);
}

void DamagableGlass::OnCreated() {
    if (PartsRoot)
        for (SceneObject* shard : PartsRoot->Children())
            _shards.push_back({shard, {shard->LocalPosition(), shard->LocalRotation()}, {}, {}});
    Rebuild();
}

void DamagableGlass::SetWhole(bool whole) {
    _isWhole = whole;
    if (auto collider = Obj().GetComponent<Collider>()) collider->SetEnabled(whole);
    if (NormalView) NormalView->SetActive(whole);
    if (PartsRoot) PartsRoot->SetActive(!whole);
}

void DamagableGlass::Rebuild() {
    _flying = 0;
    SetWhole(true);
}

DamageResult DamagableGlass::OnDamage(DamageData damage) {
    if (_isWhole) Hit(damage.Point, damage.Direction);  // gas, fire and some guns also hit it by its frame
    return DamageResult::Applied;
}

void DamagableGlass::Hit(Vec3 point, Vec3 direction) {
    SetWhole(false);
    _flying = ShardLifetime;
    for (Shard& shard : _shards) {
        if (!shard.Object) continue;
        shard.Object->SetLocalPosition(shard.Place.Position);
        shard.Object->SetLocalRotation(shard.Place.Rotation);
        Vec3 away = shard.Object->Position() - point;
        float power = BrokePower / (1 + Length(away));  // the nearest fly farthest
        shard.Velocity = direction * (power * Random::Range(0.5f, 1.f)) + Normalized(away) * (power * 0.4f);
        shard.Spin = Random::Direction() * Random::Range(90.f, 500.f);
    }
    BrokeEvent.Invoke();
}

void DamagableGlass::OnFrame() {
    if (_flying <= 0) return;
    _flying -= Time::Delta;
    for (Shard& shard : _shards) {
        if (!shard.Object) continue;
        shard.Velocity += Physics::Gravity() * Time::Delta;
        shard.Object->SetPosition(shard.Object->Position() + shard.Velocity * Time::Delta);
        shard.Object->SetRotation(Normalized(Euler(shard.Spin * Time::Delta) * shard.Object->Rotation()));
    }
    if (_flying <= 0 && PartsRoot) PartsRoot->SetActive(false);
}
