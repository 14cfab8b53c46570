// An unmanned gun. It doesn't look for targets: it fires while it sweeps from side to side, rests and starts
// over.
#pragma once
#include "engine/audio/AudioSource.h"
#include "engine/render/MeshRenderer.h"
#include "game/core/ICondition.h"
#include "game/enemies/IStrengthened.h"
#include "game/weapons/damage/IAlive.h"
#include "game/weapons/damage/IDamageable.h"
#include "game/weapons/mounted/WeaponStand.h"

class AutoTurret : public Component,
                   public IDamageable,
                   public IAlive,
                   public ICondition,
                   public IStrengthened {
    COMPONENT(AutoTurret, Component)
public:
    Ref<WeaponStand> Stand;                    // holds the gun and the widest angle
    float AnglePerSecond = 100;                // degrees
    float ShootTime = 5, ShootTimeRandom = 1;  // seconds, and by how much they vary
    float StopTime = 5, StopTimeRandom = 1;
    float Health = 100, MaxHealth = 100;
    Ref<MeshRenderer> Body;  // darkened when the turret is destroyed
    Ref<SceneObject> ExplosionPoint;
    Ref<Prefab> ExplosionEffect;
    Ref<SceneObject> FireEffect;  // switched on when the turret is destroyed
    Ref<AudioClip> ExplosionSound;
    Ref<AudioSource> Audio;
    Hook<> DeadEvent;

    bool IsAlive() const override { return Health >= 1; }
    float GetHealth() const override { return Health; }
    float GetMaxHealth() const override { return MaxHealth; }
    DamageResult OnDamage(DamageData) override;
    bool IsComplete() const override { return !IsAlive(); }
    void Strengthen(float health, float damage) override;

    void OnCreated() override { MaxHealth = Health; }
    void OnEnabled() override;
    void OnDisabled() override;
    void OnFrame() override;

private:
    Routine FireAndRest();
    void Sweep();
    void Explode();

    float _turrenAngle = 0;
    bool _leftRotation = true;
    RoutineHandle _run;
};
