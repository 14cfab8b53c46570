// One shot of a CinematicSequence. It sways a little, as if somebody held the camera.
#pragma once

class CinematicCameraTarget : public Component {
    COMPONENT(CinematicCameraTarget, Component)
public:
    float Duration = 0;  // seconds
    float Damping = 0;   // how fast it follows its sway, per second
    Vec3 Shake;          // degrees about each axis

    void SetTarget();

    void OnCreated() override { startRotation = EulerAngles(Obj().LocalRotation()); }
    void OnFrame() override;

private:
    Vec3 startRotation;
};
