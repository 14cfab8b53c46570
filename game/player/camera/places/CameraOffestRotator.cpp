/*
 * Turns both offsets about the vertical line through RotateAround; each call adds to the last, so
 * two calls with 45 make 90 degrees.
 */
#include "game/player/camera/places/CameraOffestRotator.h"

DESCRIBE(CameraOffestRotator) {
    FIELDS(DefaultOffset, ShootOffset, RotateAround, RotateAngle);
    NEEDS(RotateAround);
    METHODS(RotateOffset);
}

void CameraOffestRotator::RotateOffset() {
    for (const Ref<SceneObject>& offset : {DefaultOffset, ShootOffset})
        if (offset) offset->TurnAround(RotateAround->Position(), {0, 1, 0}, RotateAngle);
}
