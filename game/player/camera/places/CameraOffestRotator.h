// Turns two camera offsets about an object.
#pragma once

class CameraOffestRotator : public Component {
    COMPONENT(CameraOffestRotator, Component)
public:
    Ref<SceneObject> DefaultOffset, ShootOffset, RotateAround;
    float RotateAngle = 0;  // degrees

    void RotateOffset();
};
