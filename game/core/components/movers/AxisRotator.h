// Rotates its object while it plays. Then it may keep turning until it is back at its initial angle.
#pragma once

class AxisRotator : public Component {
    COMPONENT(AxisRotator, Component)
public:
    Vec3 Speeds;                // degrees per second about its own axes
    bool StopAtZero = false;    // after Stop, it keeps turning until angle 0
    float MaxStopTime = 0.25f;  // seconds for most of the remaining turn

    bool IsPlaying = false;

    void Play() { IsPlaying = true; }
    void Stop() { IsPlaying = false; }

    void OnFrame() override;

private:
    float RotateAxisToZero(float angle, float speed) const;
};
