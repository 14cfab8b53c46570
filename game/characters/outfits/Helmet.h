// A helmet that absorbs the first strong hits and then flies off.
#pragma once
#include "engine/physics/Rigidbody.h"
#include "game/weapons/damage/IDamageable.h"

class Helmet : public Component, public IDamageable {
    COMPONENT(Helmet, Component)
public:
    bool IsBroken = false;
    float Health = 0;
    DamageTypeSet DamageApplyFilter;  // what hurts it
    int DestructionTier = 1;          // weaker hits don't count
    Vec3 ImpactForce, ImpactTorque;   // metres and degrees per second
    Hook<DamageData> DamageEvent;

    void Break();
    void ApplyImpact(Vec3 direction, Vec3 point);
    void RemovePhysics();  // it stays where it is

    DamageResult OnDamage(DamageData) override;
    void OnCreated() override;

private:
    Routine SlowDown();

    Ref<Rigidbody> _rigidbody;
    Ref<Collider> _collider;
    bool _physicsRemoved = false;
    float _applyDragDelay = 2;  // seconds
    float _maxDrag = 5;
};
