// A harmless character, such as a clerk, who runs his round for ever. Killing him can be a goal of a fight.
#pragma once
#include "game/characters/Humanoid.h"
#include "game/core/ICondition.h"
#include "game/weapons/damage/IAlive.h"
#include "game/weapons/damage/IDamageable.h"

class SimplePatrolBot : public Component, public IDamageable, public IAlive, public ICondition {
    COMPONENT(SimplePatrolBot, Component)
public:
    Ref<Humanoid> Controlled;
    std::vector<Ref<WayPoint>> TargetPoints;
    float StayTime = 5;  // seconds at each point
    float Health = 100, MaxHealth = 100;
    Hook<Vec3, Vec3, Ref<SceneObject>> DeadEventPhysics;      // direction, point, what was hit
    Hook<float, Vec3, Vec3, Ref<SceneObject>> OnDamageEvent;  // the damage, then the same

    bool IsAlive() const override { return _isAlive; }
    float GetHealth() const override { return Health; }
    float GetMaxHealth() const override { return MaxHealth; }
    DamageResult OnDamage(DamageData) override;
    bool IsComplete() const override { return !_isAlive; }

    void OnCreated() override { Controlled->Initialize(); }
    void OnStarted() override;

private:
    Routine WalkRound();
    bool HasArrived() const;

    bool _isAlive = true;
    RoutineHandle _brainCor;
};
