// The last enemy of a level. He stands in the open, fires long volleys and rests between them; the level
// sends him from place to place.
#pragma once
#include "game/characters/Humanoid.h"
#include "game/core/ICondition.h"
#include "game/enemies/IStrengthened.h"
#include "game/weapons/Weapon.h"
#include "game/weapons/damage/IAlive.h"
#include "game/weapons/damage/IDamageable.h"

class Bot_Boss_1 : public Component,
                   public IAlive,
                   public IDamageable,
                   public ICondition,
                   public IStrengthened {
    COMPONENT(Bot_Boss_1, Component)
public:
    Ref<Humanoid> Controlled;
    float Health = 100, MaxHealth = 100;
    Hook<DamageData> DeadEvent, DamageEvent;
    Ref<WayPoint> TargetPoint;  // where he is or is going
    float RotationSpeed = 3;
    float ShootTime = 10, StayTime = 5;             // seconds: a volley, and the rest after it
    float MinimumShootTimeBeforChangePosition = 3;  // seconds that he fires before he moves on

    void SetNextWayPoint(Ref<WayPoint> point);
    void ChangePosition();  // at once

    bool IsAlive() const override { return Health > 0; }
    float GetHealth() const override { return Health; }
    float GetMaxHealth() const override { return MaxHealth; }
    DamageResult OnDamage(DamageData) override;
    bool IsComplete() const override { return !IsAlive(); }
    void Strengthen(float health, float damage) override;

    void OnCreated() override;
    void OnStarted() override;
    void OnFrame() override;
    void OnDisabled() override { _wasOff = true; }

private:
    void FaceAim();
    void FireOrRest();

    Ref<Weapon> _weapon;
    Ref<WayPoint> _nextWayPoint;
    bool _needChangePosition = false, _bodyAimed = false, _isDead = false;
    bool _wasOff = false;  // that broke off his walk
    float _shootTimer = 0, _stayTimer = 0;
};
