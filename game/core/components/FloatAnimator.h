// Animates a number from 0 to 1 over a given time, shaped by a curve.
#pragma once

class FloatAnimator : public Component {
    COMPONENT(FloatAnimator, Component)
public:
    ::Curve Curve;
    float Multiplier = 1;
    float AnimTime = 1;  // seconds
    Hook<float> StartEvent, TickEvent, EndEvent;

    float GetCurvedValue(float value) const { return Curve.At(value) * Multiplier; }
    void Play();
    void CancePlay();

    void OnDisabled() override { CancePlay(); }

private:
    Routine Run();

    RoutineHandle _animCor;
    bool _hasPlayed = false;
};
