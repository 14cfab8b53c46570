// Turns while it plays; then it may run down to where it began.
#pragma once

class AxisRotator : public Component {
    COMPONENT(AxisRotator, Component)
public:
    Vec3 Speeds;                // degrees per second about its own axes
    bool StopAtZero = false;    // it runs on to angle 0
    float MaxStopTime = 0.25f;  // seconds in which most of the rest is gone

    bool IsPlaying = false;

    void Play() { IsPlaying = true; }
    void Stop() { IsPlaying = false; }

    void OnFrame() override;

private:
    float RotateAxisToZero(float angle, float speed) const;
};
