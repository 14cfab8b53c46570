// Small components that change how things look, or how long there are.
#pragma once
#include "engine/render/Drawable.h"

// Something that may stand between the camera and the player is cut open there.
class CameraOcclusionFadeController : public Component {
    COMPONENT(CameraOcclusionFadeController, Component)
public:
    bool FadeEnabled = true;

    void ActivateFade() { SetFade(true); }
    void DeactivateFade() { SetFade(false); }

    void OnCreated() override { SetFade(FadeEnabled); }

private:
    void SetFade(bool);

    std::vector<Ref<MeshRenderer>> _renderers;
};

// Plays a number from 0 to 1 over a time, shaped by a curve.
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

class DestroyAfterTime : public Component {
    COMPONENT(DestroyAfterTime, Component)
public:
    float Time = 5;  // seconds

    void OnCreated() override { World::DestroyAfter(Time, Obj()); }
};
