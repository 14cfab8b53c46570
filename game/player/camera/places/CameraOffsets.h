// Named offsets for a CameraTarget.
#pragma once

class CameraTarget;

class CameraOffsets : public Component {
    COMPONENT(CameraOffsets, Component)
public:
    struct OffsetContainer {
        std::string Name;
        Vec3 Position, Rotation, ShootPosition;
    };
    Ref<CameraTarget> Target;
    float ChangeDuration = 0;  // seconds
    std::vector<OffsetContainer> Offsets;

    void SetOffset(std::string name);  // waits for a second, but doesn't move the camera

private:
    Routine Change();

    RoutineHandle _change;
};
RECORD(CameraOffsets::OffsetContainer, Name, Position, Rotation, ShootPosition)
