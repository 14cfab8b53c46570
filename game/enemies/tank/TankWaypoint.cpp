/*
 * Describes a waypoint's two choices, its event and its trigger.
 */
#include "game/enemies/tank/TankWaypoint.h"

DESCRIBE(TankWaypoint) {
    FIELDS(StopAndTurnToNext, TurnToForwardOnReach, ReachedEvent);
    METHODS(InvokeReached);
}
