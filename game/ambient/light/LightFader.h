// Fades a light in and out.
#pragma once
#include "engine/render/effects/PointLight.h"

class LightFader : public Component {
    COMPONENT(LightFader, Component)
public:
    Ref<PointLight> GetLight;
    bool DisableOnHide = true;  // the object is switched off while the light is out
    float ShowedIntensity = 1, ShowTime = 1;
    float HidedIntensity = 0, HideTime = 1;  // seconds

    void StartFade(float target, float duration);
    void Enable();
    void Disable() { StartFade(HidedIntensity, HideTime); }
    void ForceDisable();  // at once

    void OnFrame() override;

private:
    float _startIntensity = 0, _targetIntensity = 0;
    float _duration = 0, _time = 0;
    bool _isFading = false;
};
