// Turns two offsets about something, once.
#pragma once

class CameraOffestRotator : public Component {
    COMPONENT(CameraOffestRotator, Component)
public:
    Ref<SceneObject> DefaultOffset, ShootOffset, RotateAround;
    float RotateAngle = 0;  // degrees

    void RotateOffset();
};
