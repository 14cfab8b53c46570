// A drone's AI: it flies in along a spline, hovers around its combat point, faces the player and fires in
// bursts.
#pragma once
#include "engine/math/Spline.h"
#include "game/core/ICondition.h"
#include "game/enemies/IStrengthened.h"
#include "game/enemies/drone/Quadrocopter.h"
#include "game/player/targets/SelectableAttackTarget.h"
#include "game/weapons/damage/IDamageable.h"
#include "game/weapons/mounted/WeaponStand.h"

class QuadrocopterCombatPoint;

class QuadrocopterBot : public Component, public IDamageable, public ICondition, public IStrengthened {
    COMPONENT(QuadrocopterBot, Component)
public:
    Ref<QuadrocopterCombatPoint> CombatPoint;  // reached along the spline on it or on a parent object
    Ref<Quadrocopter> Controlled;
    Ref<WeaponStand> Stand;
    float Health = 100;
    Ref<SelectableAttackTarget> ShootTarget;
    Hook<> DeadEvent;  // it was shot down

    void MoveTo(Ref<SceneObject> point, Ref<Spline> spline);
    bool IsDestination(Vec3 position, float threshold) const;

    DamageResult OnDamage(DamageData) override;
    bool IsComplete() const override { return Health < 1; }
    void Strengthen(float health, float damage) override;

    void OnStarted() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnFrame() override;

private:
    Routine Fight();
    Routine FlyAlong(Ref<SceneObject> point, Ref<Spline> spline);
    void Wander();
    void OnDead();

    double _nextCombatPointChangeTime = 0;
    bool _isCombatState = false;
    RoutineHandle _mainCor, _moveCor;
};
