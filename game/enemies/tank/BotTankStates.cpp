/*
 * Runs a tank's moves and its fight as states that give orders to the parts of the vehicle. A move
 * turns toward its goal, drives there and, along a route, goes on to the next waypoint; its
 * updates renew the drive's commands with the way as it now is, and the drive carries them out in
 * its own frame update. The fight is a routine that lives as long as its state: it aims the
 * turret, pauses, fires and waits, and starts afresh when the target changes.
 */
#include "game/enemies/tank/BotTankStates.h"

#include "game/enemies/tank/BotTank.h"

DESCRIBE(BotTankState) {}
DESCRIBE(BotTankIdleState) {}
DESCRIBE(BotTankMoveState) {}
DESCRIBE(BotTankCombatIdleState) {}
DESCRIBE(BotTankCombatReadyState) {
    FIELDS(TimeAfterAim, TimeAfterShot);
}

// ---- On its way
void BotTankMoveState::OnStateEnter() {
    // It works on a copy, so SetContext during a move leaves that move alone, and waypoints
    // dropped from the copy stay in the order.
    _currentContext = _context;
    _movePhase = MovePhases::AlignBeforeMove;
    if (!_currentContext.HasTargetPosition && _currentContext.Route.empty()) Finish();
}
void BotTankMoveState::OnStateExit(bool) {
    _bot->Controlled->Drive->StopDrive();
    _bot->Controlled->Drive->StopTurn();
}

void BotTankMoveState::OnStateUpdate(StateMachine&) {
    if (_currentContext.IsReached) IsFinished = true;
    else if (_currentContext.HasTargetPosition) GoToPosition();
    else FollowRoute();
}

void BotTankMoveState::GoToPosition() {
    Vec3 goal = _currentContext.TargetPosition;
    if (_movePhase == MovePhases::MoveToPoint) {
        if (DriveToPoint(goal, true)) Finish();
    } else if (TurnToPoint(goal)) {
        _movePhase = MovePhases::MoveToPoint;
    }
}

void BotTankMoveState::FollowRoute() {
    int& index = _currentContext.RoutePointIndex;
    auto& route = _currentContext.Route;
    auto isGone = [](const Ref<TankWaypoint>& waypoint) { return !waypoint; };
    // Waypoints before the index are left alone, or it would point to the wrong one. With A, B, C,
    // D and index 2, the loss of C puts D at 2.
    route.erase(std::remove_if(route.begin() + index, route.end(), isGone), route.end());
    // The normal end too: after the last waypoint the index equals the size.
    if (index >= int(route.size())) return Finish();
    Ref<TankWaypoint> waypoint = route[size_t(index)];
    Vec3 place = waypoint->Obj().Position();
    switch (_movePhase) {
        case MovePhases::AlignBeforeMove:
            if (TurnToPoint(place)) _movePhase = MovePhases::MoveToPoint;
            break;
        case MovePhases::MoveToPoint:
            if (DriveToPoint(place, StopsAt(*waypoint))) PassWaypoint(*waypoint);
            break;
        case MovePhases::FinalTurn:
            if (!TurnToForwardOf(*waypoint)) break;
            ++index;
            _bot->OnWaypointReached(waypoint);
    }
}

// Valid only when IsLast() is false; both callers check that first.
const TankWaypoint& BotTankMoveState::NextWaypoint() const {
    return *_currentContext.Route[size_t(_currentContext.RoutePointIndex) + 1];
}

// A bend of 60 degrees is over the default limit of 45, so it stops; a bend of 30 is driven
// through.
bool BotTankMoveState::StopsAt(const TankWaypoint& waypoint) const {
    return IsLast() || waypoint.StopAndTurnToNext ||
           _bot->Controlled->Drive->NeedTurnBeforeMove(NextWaypoint().Obj().Position() -
                                                       waypoint.Obj().Position());
}

void BotTankMoveState::PassWaypoint(TankWaypoint& waypoint) {
    if (IsLast() && waypoint.TurnToForwardOnReach) {
        _movePhase = MovePhases::FinalTurn;
        return;
    }
    if (!IsLast()) {
        // Measured from the tank, which by default may pass a waypoint up to a metre off.
        Vec3 way = NextWaypoint().Obj().Position() - _bot->Obj().Position();
        if (waypoint.StopAndTurnToNext || _bot->Controlled->Drive->NeedTurnBeforeMove(way))
            _movePhase = MovePhases::AlignBeforeMove;
    }
    ++_currentContext.RoutePointIndex;
    _bot->OnWaypointReached(&waypoint);  // listeners may give a new order
}

bool BotTankMoveState::TurnToPoint(Vec3 point) {
    constexpr float kNear = 4;  // metres; turning about one track, it would circle a point this near for ever
    Vec3 way = Flat(point - _bot->Obj().Position());
    float distance = Length(way);
    TankDrive& drive = *_bot->Controlled->Drive;
    // On the spot already, there is no sensible way to face, so the turn counts as done.
    if (drive.IsPointReached(distance, true)) return true;
    drive.StopDrive();
    if (distance < kNear) drive.TurnToDirection(way, true);
    else drive.TurnToDirectionByTrack(way, true);
    return drive.IsAlignedToDirection(way);
}

bool BotTankMoveState::DriveToPoint(Vec3 point, bool slowsDown) {
    Vec3 way = Flat(point - _bot->Obj().Position());
    float distance = Length(way);
    TankDrive& drive = *_bot->Controlled->Drive;
    if (drive.IsPointReached(distance, slowsDown)) {
        if (slowsDown) drive.StopDrive();  // else it rolls on
        return true;
    }
    drive.TurnToDirection(way, false);
    drive.DriveToDirection(way, distance, slowsDown);
    return false;
}

bool BotTankMoveState::TurnToForwardOf(const TankWaypoint& waypoint) {
    Vec3 ahead = Flat(waypoint.Obj().Forward());
    // A waypoint that faces straight up or down gives no heading.
    if (!TankDrive::HasDirection(ahead)) return true;
    TankDrive& drive = *_bot->Controlled->Drive;
    drive.StopDrive();
    drive.TurnToDirection(ahead, true);
    return drive.IsAlignedToDirection(ahead);
}

// ---- Fighting
void BotTankCombatIdleState::OnStateEnter() {
    _bot->ResetTurretTarget();
    _bot->ResetTurretPose();
}

void BotTankCombatReadyState::OnStateEnter() {
    _target = _bot->GetAttackTarget();
    _bot->AttackTargetChanged.Add(this, &BotTankCombatReadyState::OnAttackTargetChanged);
    StartRoutine(_action, Fight());
}
void BotTankCombatReadyState::OnStateExit(bool) {
    _bot->AttackTargetChanged.Remove(this, &BotTankCombatReadyState::OnAttackTargetChanged);
    StopRoutine(_action);
    _bot->ResetTurretTarget();
}
void BotTankCombatReadyState::OnAttackTargetChanged(Ref<AttackTarget> target) {
    // The same target again must not restart the routine, or its waits would begin anew.
    if (target == _target) return;
    StopRoutine(_action);
    _bot->ResetTurretTarget();
    _target = target;
    StartRoutine(_action, Fight());
}

bool BotTankCombatReadyState::IsAimed() const {
    constexpr float kTolerance = 1;  // degrees
    return _bot->Controlled->Turret->IsAimed(kTolerance, kTolerance);
}

Routine BotTankCombatReadyState::Fight() {
    while (true) {
        if (!IsTargetValid()) {
            _bot->ResetTurretTarget();  // only once: it keeps the gun's pitch, and that sways with the tank
            co_await Until{[this] { return IsTargetValid(); }};
        }
        _bot->SetTurretTarget(&_target->AimTransform());
        // Without the second condition, a target lost during the aiming would hold the routine
        // here; the later checks then skip the shot.
        co_await Until{[this] { return IsAimed() || !IsTargetValid(); }};
        co_await Seconds{TimeAfterAim};
        auto isReady = [this] { return IsAimed() && _bot->Controlled->Weapon->CanFire(); };
        // Target and tank may have moved during the pause, so the aim is checked again.
        if (!isReady()) co_await Until{[this, isReady] { return isReady() || !IsTargetValid(); }};
        if (IsTargetValid()) _bot->Fire();
        co_await Seconds{TimeAfterShot};
    }
}
