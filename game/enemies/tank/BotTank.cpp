#include "game/enemies/tank/BotTank.h"

DESCRIBE(BotTank) {
    FIELDS(Health, SelfAttackTarget, Controlled, IdleState, MoveState, CombatIdleState, CombatReadyState,
           IsCombatEnabled, CombatEnabledEvent, CombatDisabledEvent);
    NEEDS(Health, Controlled, IdleState, MoveState, CombatIdleState, CombatReadyState);
}

void BotTank::OnCreated() {
    Controlled->Init();
    for (const Ref<BotTankState>& state :
         {IdleState, Ref<BotTankState>(MoveState), CombatIdleState, CombatReadyState})
        state->Init(this);
    MoveState->NextState = IdleState.Get();
    _moveMachine.SetInitial(IdleState.Get());
    CombatReadyState->NextState = CombatIdleState.Get();
    _combatMachine.SetInitial(CombatIdleState.Get());
    Health->DeadEvent.Add(this, &BotTank::OnDead);
}

void BotTank::OnStarted() {
    SetAttackTarget(AttackTargets::GetFirst(0));
    if (IsCombatEnabled) _combatMachine.ChangeState(CombatReadyState.Get());
}

void BotTank::OnFrame() {
    _moveMachine.Update();
    _combatMachine.Update();
}

// ---- Driving
void BotTank::MoveStop() {
    _moveMachine.ChangeState(IdleState.Get());
}
void BotTank::MoveReset() {
    MoveStop();
    Controlled->Drive->ResetState();
}

void BotTank::MoveForwardOn(float distance) {
    if (distance <= 0 || IsComplete()) return;
    MoveStop();
    Vec3 ahead = Flat(Obj().Forward());
    if (!TankDrive::HasDirection(ahead)) return;
    MoveState->SetContext(
        {.TargetPosition = Obj().Position() + Normalized(ahead) * distance, .HasTargetPosition = true});
    _moveMachine.ChangeState(MoveState.Get());
}
void BotTank::MoveTo(std::vector<Ref<TankWaypoint>> route) {
    if (IsComplete()) return;
    MoveState->SetContext({.Route = std::move(route)});
    _moveMachine.ChangeState(MoveState.Get());
}

void BotTank::TurnOn(float angle) {
    TurnToDirection(Flat(Rotate(AxisAngle({0, 1, 0}, angle), Obj().Forward())));
}
void BotTank::TurnTo(Ref<SceneObject> place) {
    if (place) TurnTo(place->Position());
}
void BotTank::TurnTo(Vec3 worldPosition) {
    TurnToDirection(Flat(worldPosition - Obj().Position()));
}
void BotTank::TurnToDirection(Vec3 direction) {
    if (IsComplete() || !TankDrive::HasDirection(direction)) return;
    MoveStop();
    Controlled->Drive->TurnToDirection(Normalized(direction), true);
}

void BotTank::OnWaypointReached(Ref<TankWaypoint> waypoint) {
    if (waypoint) waypoint->InvokeReached();
}

// ---- Fighting
void BotTank::Fire() {
    if (!IsComplete()) Controlled->Weapon->Fire();
}
void BotTank::FireForce() {
    if (!IsComplete()) Controlled->Weapon->FireForce();
}

void BotTank::EnableCombat() {
    if (IsComplete() || IsCombatEnabled) return;
    IsCombatEnabled = true;
    _combatMachine.ChangeState(CombatReadyState.Get());
    CombatEnabledEvent.Invoke();
}
void BotTank::DisableCombat() {
    if (!IsCombatEnabled) return;
    IsCombatEnabled = false;
    _combatMachine.ChangeState(CombatIdleState.Get());
    CombatDisabledEvent.Invoke();
}

void BotTank::SetAttackTarget(Ref<AttackTarget> target) {
    _attackTarget = target;
    AttackTargetChanged.Raise(target);
}

// ---- Its end
void BotTank::OnDead() {
    MoveStop();
    DisableCombat();
    ResetTurretTarget();
    Controlled->Visual->SetDestroyed();
    if (SelfAttackTarget) SelfAttackTarget->DisableTarget();
    ConditionEvent.Raise(this);
}
