// How far a weapon or a pose moves the point from which a soldier aims.
#pragma once

struct AimPoseOffsetData {
    Vec3 PositionOffset;  // metres, in the aiming body's space
    Vec3 RotationOffset;  // degrees

    static float NormalizeAngle(float degrees) {  // from -180 up to 180
        float turned = std::fmod(degrees + 180, 360.f);
        return (turned < 0 ? turned + 360 : turned) - 180;
    }
    void NormalizeRotation() {
        auto& [x, y, z] = RotationOffset;
        RotationOffset = {NormalizeAngle(x), NormalizeAngle(y), NormalizeAngle(z)};
    }
};
RECORD(AimPoseOffsetData, PositionOffset, RotationOffset)
