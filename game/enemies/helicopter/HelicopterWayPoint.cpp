#include "game/enemies/helicopter/HelicopterWayPoint.h"

DESCRIBE(HelicopterWayPoint) {
    FIELDS(LookAt);
}
