// A tank's states. Two of them run at the same time: one drives, one fights.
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
        int RoutePointIndex = 0;  // the waypoint it is heading for
        std::vector<Ref<TankWaypoint>> Route;
        Vec3 TargetPosition;
        bool HasTargetPosition = false;  // it goes there instead of along the route
        bool IsReached = false;
    };

    void SetContext(Context context) { _context = std::move(context); }  // used when next entered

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
    bool TurnToPoint(Vec3 point);                   // true: it faces the point
    bool DriveToPoint(Vec3 point, bool slowsDown);  // true: it has arrived
    bool TurnToForwardOf(const TankWaypoint&);      // true: it faces that way

    Context _context, _currentContext;
    MovePhases _movePhase = MovePhases::AlignBeforeMove;
};

class BotTankCombatIdleState : public BotTankState {
    COMPONENT(BotTankCombatIdleState, BotTankState)
public:
    void OnStateEnter() override;
};

// Aims, pauses so that the player sees it coming, fires and waits.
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
