// A pane that a hit turns into flying shards.
#pragma once
#include "game/weapons/damage/IDamageable.h"

class DamagableGlass : public Component, public IDamageable {
    COMPONENT(DamagableGlass, Component)
public:
    Ref<SceneObject> NormalView;  // the whole pane
    Ref<SceneObject> PartsRoot;   // its children are the shards
    float BrokePower = 5;         // metres per second away from the hit
    float ShardLifetime = 3;      // seconds
    Hook<> BrokeEvent;

    void Hit(Vec3 point, Vec3 direction);
    void Rebuild();
    void Recover() { Rebuild(); }

    DamageResult OnDamage(DamageData) override;

    void OnCreated() override;
    void OnFrame() override;

private:
    struct Shard {
        Ref<SceneObject> Object;
        Pose Place;  // relative to the whole pane
        Vec3 Velocity, Spin;
    };

    void SetWhole(bool whole);

    std::vector<Shard> _shards;
    bool _isWhole = true;
    float _flying = 0;  // seconds left
};
