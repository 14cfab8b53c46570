// A tank's AI. Driving and fighting are independent of each other; levels control both through its handler.
#pragma once
#include "game/core/ICondition.h"
#include "game/enemies/IStrengthened.h"
#include "game/enemies/tank/BotTankHealth.h"
#include "game/enemies/tank/BotTankStates.h"
#include "game/enemies/tank/TankRoute.h"
#include "game/enemies/tank/vehicle/TankVehicle.h"

class BotTank : public Component, public ICondition, public IStrengthened {
    COMPONENT(BotTank, Component)
public:
    Ref<BotTankHealth> Health;
    Ref<AttackTarget> SelfAttackTarget;
    Ref<TankVehicle> Controlled;
    Ref<BotTankState> IdleState, CombatIdleState;
    Ref<BotTankMoveState> MoveState;
    Ref<BotTankState> CombatReadyState;
    bool IsCombatEnabled = false;
    Hook<> CombatEnabledEvent, CombatDisabledEvent;
    Event<Ref<AttackTarget>> AttackTargetChanged;  // also raised when the same target is set again

    // ---- Driving. A wreck ignores all of it.
    void MoveStop();   // it rolls to a stop; a turn on the spot goes on
    void MoveReset();  // it stands still at once
    void MoveForwardOn(float distance);
    void MoveTo(std::vector<Ref<TankWaypoint>> route);
    void MoveTo(Ref<TankRoute> route) { MoveTo(route->GetRoute()); }
    void MoveTo(Ref<TankWaypoint> waypoint) { MoveTo(std::vector{waypoint}); }
    void TurnOn(float angle);
    void TurnTo(Ref<SceneObject> place);
    void TurnTo(Vec3 worldPosition);
    void TurnToDirection(Vec3 direction);
    void OnWaypointReached(Ref<TankWaypoint> waypoint);

    // ---- Fighting
    void Fire();       // not sooner than the cannon allows
    void FireForce();  // at once
    void EnableCombat();
    void DisableCombat();
    Ref<AttackTarget> GetAttackTarget() const { return _attackTarget; }
    void SetAttackTarget(Ref<AttackTarget> target);
    void SetTurretTarget(Ref<SceneObject> target) { Controlled->Turret->SetTarget(target); }
    void ResetTurretTarget() { Controlled->Turret->ResetTarget(); }
    void ResetTurretPose() { Controlled->Turret->ResetPose(); }

    bool IsComplete() const override { return !Health->IsAlive(); }
    // Only its shells get stronger: destroying it takes the same number of rockets in every level.
    void Strengthen(float, float damage) override { Controlled->Weapon->DamageMultiplier *= damage; }
    // The states of its driving, not those of its fighting.
    std::string DebugCurrentState() const { return _moveMachine.CurrentStateName(); }
    std::string DebugNextState() const { return _moveMachine.NextStateName(); }

    void OnCreated() override;
    void OnStarted() override;
    void OnFrame() override;

private:
    void OnDead();

    StateMachine _moveMachine, _combatMachine;
    Ref<AttackTarget> _attackTarget;
};
