// Small components that change how things look, or how long there are.
#pragma once
#include "engine/animation/Animator.h"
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

// Fades one colour of a surface between two.
class MeshAlphaFader : public Component {
    COMPONENT(MeshAlphaFader, Component)
public:
    bool IsEnabled = false;              // whether it shall show the first colour
    bool GetEnabledColorOnStart = true;  // that one is the material's own
    Ref<MeshRenderer> GetRenderer;
    std::string PropertyName = "_Color";
    Colour EnabledColor{1, 1, 1, 1}, DisableColor{0, 0, 0, 0};
    float TransitionTime = 1;  // seconds

    void Enable() { IsEnabled = true; }
    void Disable() { IsEnabled = false; }
    void Apply(float power);

    void OnStarted() override;
    void OnFrame() override;

private:
    float _power = 0;
};

// Moves the picture on a surface; its size is what the material says.
class TextureMover : public Component {
    COMPONENT(TextureMover, Component)
public:
    Ref<MeshRenderer> GetRenderer;
    Vec2 MoveVelocity;  // pictures per second

    void OnFrame() override;

private:
    Vec2 _offset;
};

// Plays the motion that an animator begins with, from its beginning.
class SimpleAnimationPlayer : public Component {
    COMPONENT(SimpleAnimationPlayer, Component)
public:
    Ref<Animator> Target;

    void Play();
};

class DestroyAfterTime : public Component {
    COMPONENT(DestroyAfterTime, Component)
public:
    float Time = 5;  // seconds

    void OnCreated() override { World::DestroyAfter(Time, Obj()); }
};
