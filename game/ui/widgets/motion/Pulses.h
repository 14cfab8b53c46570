// Elements that pulse.
#pragma once
#include "engine/math/Colour.h"
#include "engine/ui/pictures/Image.h"

class PulseImage : public Component {
    COMPONENT(PulseImage, Component)
public:
    Ref<Image> Selection;
    Curve LerpCurve;  // from the first colour to the second, over one pulse
    Colour Color1, Color2;
    float PulseSpeed = 1;  // pulses per second

    void OnFrame() override;

private:
    float _phase = 0;
};

// Fades to a second colour and back.
class PulseImageColor : public Component {
    COMPONENT(PulseImageColor, Component)
public:
    bool GlobalSync = false;  // in step with all others, even while the game is paused
    float PhaseOffset = 0;
    Ref<Image> Target;
    Curve LerpCurve;
    Colour Color2;
    float PulseTime = 1;  // seconds for each direction

    void OnCreated() override { _originalColor = Target->Colour; }
    void OnFrame() override;

private:
    Colour _originalColor;
    float _phase = 0;  // 0 to 2
};

class PulseScale : public Component {
    COMPONENT(PulseScale, Component)
public:
    Ref<SceneObject> Target;
    Curve PulseCurve;
    float PulseSpeed = 1;  // pulses per second
    float ScaleMultiplier = 1;
    bool ResetOnEnable = true;

    void ResetScale() { Target->SetLocalScale(_defaultScale); }

    void OnStarted() override { _defaultScale = Target->LocalScale(); }
    void OnEnabled() override;
    void OnFrame() override;

private:
    Vec3 _defaultScale{1, 1, 1};
    float _phase = 0;
};
