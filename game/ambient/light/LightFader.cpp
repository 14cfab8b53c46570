/*
 * Moves a light evenly from its present intensity to a target. Enable and Disable only set up the
 * fade, which OnFrame carries out; ForceDisable skips it.
 */
#include "game/ambient/light/LightFader.h"

DESCRIBE(LightFader) {
    FIELDS(GetLight, DisableOnHide, ShowedIntensity, ShowTime, HidedIntensity, HideTime);
    NEEDS(GetLight);
    METHODS(StartFade, Enable, Disable, ForceDisable);
}

void LightFader::StartFade(float target, float duration) {
    // Starting from the present value lets a fade be reversed halfway without a jump.
    _startIntensity = GetLight ? GetLight->Intensity : 0;
    _targetIntensity = target;
    _duration = duration;
    _time = 0;
    _isFading = true;
}

void LightFader::Enable() {
    StartFade(ShowedIntensity, ShowTime);
    if (DisableOnHide) Obj().SetActive(true);
}

void LightFader::ForceDisable() {
    _isFading = false;
    if (GetLight) GetLight->Intensity = HidedIntensity;
    if (DisableOnHide) Obj().SetActive(false);
}

void LightFader::OnFrame() {
    if (!_isFading) return;
    _time += Time::Delta;
    float part = Progress(_time, _duration);
    if (GetLight) GetLight->Intensity = Lerp(_startIntensity, _targetIntensity, part);
    if (part < 1) return;
    constexpr float kOut = 0.01f;
    _isFading = false;
    // The target decides, so fading to a dim but visible level leaves the object on.
    if (DisableOnHide && _targetIntensity <= kOut) Obj().SetActive(false);
}
