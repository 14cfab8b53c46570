/*
 * One routine serves both directions: it moves _part towards 1 or 0 and places the object between
 * its closed and open pose.
 */
#include "game/core/components/movers/Openable.h"

DESCRIBE(Openable) {
    FIELDS(OpenPosition, OpenTurn, Duration, OpenedEvent, ClosedEvent);
    METHODS(Open, Close);
}

Routine Openable::Move(float target) {
    while (_part != target) {
        // _part outlasts the routine, so a reversal goes on from the current place. If it is
        // already at the target, only the event is raised.
        _part = MoveToward(_part, target, Progress(Time::Delta, Duration));
        float way = SmoothStep(_part);
        Obj().SetLocalPosition(_closed.Position + OpenPosition * way);
        Obj().SetLocalRotation(_closed.Rotation * Euler(OpenTurn * way));
        co_await NextFrame{};
    }
    if (target > 0) OpenedEvent.Invoke();
    else ClosedEvent.Invoke();
}
