/*
 * Looks a name up among the offsets and starts the routine for an entry that bears it; an unknown
 * name starts nothing.
 */
#include "game/player/camera/places/CameraOffsets.h"

#include "game/player/camera/places/CameraTarget.h"

DESCRIBE(CameraOffsets) {
    FIELDS(Target, ChangeDuration, Offsets);
    NEEDS(Target);
    METHODS(SetOffset);
}

void CameraOffsets::SetOffset(std::string name) {
    for (const OffsetContainer& offset : Offsets)
        if (offset.Name == name) StartRoutine(_change, Change());
}
Routine CameraOffsets::Change() {
    co_await Seconds{1};
}
