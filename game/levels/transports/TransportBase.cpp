#include "game/levels/transports/TransportBase.h"

DESCRIBE(TransportBase) {
    FIELDS(CameraPoint, SitPositions);
}
