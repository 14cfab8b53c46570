#include "game/enemies/tank/TankRoute.h"

DESCRIBE(TankWaypoint) {
    FIELDS(StopAndTurnToNext, TurnToForwardOnReach, ReachedEvent);
    METHODS(InvokeReached);
}
DESCRIBE(TankRoute) {
    FIELDS(Waypoints);
    METHODS(RebuildPoint);
}
