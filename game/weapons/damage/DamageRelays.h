// Small components on colliders that turn hits into the scene's events or send them elsewhere.
#pragma once
#include "game/weapons/damage/IDamageable.h"

class DamageReceiver : public Component, public IDamageable {
    COMPONENT(DamageReceiver, Component)
public:
    ::DamageType DamageType = DamageTypes::None;  // the only kind it takes; none: every kind
    Hook<DamageData> DamageEvents;

    Ref<SceneObject> GetDamagedObject() override { return &Obj(); }
    DamageResult OnDamage(DamageData) override;
};

class DamageRetarget : public Component, public IDamageable {
    COMPONENT(DamageRetarget, Component)
public:
    Ref<SceneObject> Target;
    bool IsActive = true;
    Hook<DamageData> RetargetEvent;  // after the target has answered

    void SetTarget(Ref<SceneObject>);

    Ref<SceneObject> GetDamagedObject() override { return Target; }
    DamageResult OnDamage(DamageData) override;

private:
    Ref<IDamageable> _damageable;  // found on the target
    bool _isPassing = false;
};

class HitDamageDetector : public Component, public IDamageable {
    COMPONENT(HitDamageDetector, Component)
public:
    bool CanDetect = true;
    float DamageMultiplier = 1;
    Hook<DamageData> HitEvent;

    void ApplyDamage(DamageData damage) { OnDamage(std::move(damage)); }

    Ref<SceneObject> GetDamagedObject() override { return &Obj(); }
    DamageResult OnDamage(DamageData) override;
};
