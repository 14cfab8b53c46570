// What a tank does: one of these moves it, another fights, at the same time.
#pragma once
#include "game/core/StateMachine.h"
#include "game/enemies/tank/TankWaypoint.h"
#include "game/weapons/targets/AttackTarget.h"

class BotTank;

class BotTankState : public Component, public IState {
    COMPONENT(BotTankState, Component)
public:
    void Init(Ref<BotTank> botTank) { _bot = botTank; }

protected:
    Ref<BotTank> _bot;
};

class BotTankIdleState : public BotTankState {
    COMPONENT(BotTankIdleState, BotTankState)
};

// On its way to a point, or along a route.
class BotTankMoveState : public BotTankState {
    COMPONENT(BotTankMoveState, BotTankState)
public:
    struct Context {
        int RoutePointIndex = 0;  // the waypoint it makes for
        std::vector<Ref<TankWaypoint>> Route;
        Vec3 TargetPosition;
        bool HasTargetPosition = false;  // it goes there, and along no route
        bool IsReached = false;
    };

    void SetContext(Context context) { _context = std::move(context); }  // for its next start

    void OnStateEnter() override;
    void OnStateUpdate(StateMachine&) override;
    void OnStateExit(bool wasInterrupted) override;

private:
    enum class MovePhases { AlignBeforeMove, MoveToPoint, FinalTurn };

    void Finish() { _currentContext.IsReached = IsFinished = true; }
    void GoToPosition();
    void FollowRoute();
    void PassWaypoint(TankWaypoint&);
    bool StopsAt(const TankWaypoint&) const;
    bool IsLast() const { return _currentContext.RoutePointIndex >= int(_currentContext.Route.size()) - 1; }
    const TankWaypoint& NextWaypoint() const;
    bool TurnToPoint(Vec3 point);                   // true: it looks there
    bool DriveToPoint(Vec3 point, bool slowsDown);  // true: it is there
    bool TurnToForwardOf(const TankWaypoint&);      // true: it looks that way

    Context _context, _currentContext;
    MovePhases _movePhase = MovePhases::AlignBeforeMove;
};

class BotTankCombatIdleState : public BotTankState {
    COMPONENT(BotTankCombatIdleState, BotTankState)
public:
    void OnStateEnter() override;
};

// Aims, lets that be seen, fires and waits.
class BotTankCombatReadyState : public BotTankState {
    COMPONENT(BotTankCombatReadyState, BotTankState)
public:
    float TimeAfterAim = 1, TimeAfterShot = 5;  // seconds

    void OnStateEnter() override;
    void OnStateExit(bool wasInterrupted) override;

private:
    Routine Fight();
    bool IsTargetValid() const { return _target && _target->IsActive(); }
    bool IsAimed() const;
    void OnAttackTargetChanged(Ref<AttackTarget>);

    Ref<AttackTarget> _target;
    RoutineHandle _action;
};
