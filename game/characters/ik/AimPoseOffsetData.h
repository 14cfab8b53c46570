// How far a weapon or a pose moves the place from which a soldier aims.
#pragma once

struct AimPoseOffsetData {
    Vec3 PositionOffset;  // metres, in the aiming body's space
    Vec3 RotationOffset;  // degrees
};
RECORD(AimPoseOffsetData, PositionOffset, RotationOffset)
