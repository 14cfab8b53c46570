/*
 * Describes a route's waypoints and the method that collects them again.
 */
#include "game/enemies/tank/TankRoute.h"

#include "game/enemies/tank/TankWaypoint.h"

DESCRIBE(TankRoute) {
    FIELDS(Waypoints);
    METHODS(RebuildPoint);
}
