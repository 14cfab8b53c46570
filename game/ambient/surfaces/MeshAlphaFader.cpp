#include "game/ambient/surfaces/MeshAlphaFader.h"

DESCRIBE(MeshAlphaFader) {
    FIELDS(IsEnabled, GetEnabledColorOnStart, GetRenderer, PropertyName, EnabledColor, DisableColor,
           TransitionTime);
    NEEDS(GetRenderer);
    METHODS(Enable, Disable, Apply);
}

void MeshAlphaFader::OnCreated() {
    if (GetEnabledColorOnStart) EnabledColor = GetRenderer->MaterialValue(PropertyName);
    _power = IsEnabled ? 1 : 0;
    Apply(_power);
}
void MeshAlphaFader::OnFrame() {
    float end = IsEnabled ? 1 : 0;
    if (_power == end) return;
    _power = MoveToward(_power, end, Progress(Time::Delta, TransitionTime));
    Apply(_power);
}
void MeshAlphaFader::Apply(float power) {
    GetRenderer->Overrides.Set(PropertyName, Lerp(DisableColor, EnabledColor, Clamp01(power)));
}
