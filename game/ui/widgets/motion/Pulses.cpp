#include "game/ui/widgets/motion/Pulses.h"

DESCRIBE(PulseImage) {
    FIELDS(Selection, LerpCurve, Color1, Color2, PulseSpeed);
    NEEDS(Selection);
}
DESCRIBE(PulseImageColor) {
    FIELDS(GlobalSync, PhaseOffset, Target, LerpCurve, Color2, PulseTime);
    NEEDS(Target);
}

DESCRIBE(PulseScale) {
    FIELDS(Target, PulseCurve, PulseSpeed, ScaleMultiplier, ResetOnEnable);
    NEEDS(Target);
    METHODS(ResetScale);
}

static Colour Between(Colour a, Colour b, float t) {
    return {Lerp(a.r, b.r, t), Lerp(a.g, b.g, t), Lerp(a.b, b.b, t), Lerp(a.a, b.a, t)};
}

void PulseImage::OnFrame() {
    if (_phase > 1) _phase = 0;
    _phase += Time::Delta * PulseSpeed;
    Selection->Colour = Between(Color1, Color2, Clamp01(LerpCurve.At(_phase)));
}

void PulseImageColor::OnFrame() {
    double way = GlobalSync ? PhaseOffset + Time::Real / std::max(PulseTime, 0.001f)
                            : _phase + Progress(Time::Delta, PulseTime);
    _phase = float(std::fmod(way, 2.0));
    float value = 1 - std::fabs(_phase - 1);
    Target->Colour = Between(_originalColor, Color2, Clamp01(LerpCurve.At(value)));
}

void PulseScale::OnEnabled() {
    if (ResetOnEnable) _phase = 0;
}
void PulseScale::OnFrame() {
    _phase += Time::Delta * PulseSpeed;
    if (_phase > 1) _phase = 0;
    Target->SetLocalScale(_defaultScale * Lerp(1, ScaleMultiplier, Clamp01(PulseCurve.At(_phase))));
}
