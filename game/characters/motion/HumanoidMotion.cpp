#include "game/characters/motion/HumanoidMotion.h"

#include "game/characters/cover/WayPoint.h"

DESCRIBE(HumanoidMotion) {
    FIELDS(PrepareMoveEvent, MoveEvent, CameraOffsetEvent, DestinationTransitionEvent, DestinationEvent,
           TeleportEvent, CancelEvent);
    METHODS(ForceStop, Enable, Disable);
}
