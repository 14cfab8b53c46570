// Fades a colour property of a surface between two values.
#pragma once
#include "engine/render/MeshRenderer.h"

class MeshAlphaFader : public Component {
    COMPONENT(MeshAlphaFader, Component)
public:
    bool IsEnabled = false;              // true: fade to EnabledColor, false: to DisableColor
    bool GetEnabledColorOnStart = true;  // takes EnabledColor from the material
    Ref<MeshRenderer> GetRenderer;
    std::string PropertyName = "_Color";
    Colour EnabledColor{1, 1, 1, 1}, DisableColor{0, 0, 0, 0};
    float TransitionTime = 1;  // seconds

    void Enable() { IsEnabled = true; }
    void Disable() { IsEnabled = false; }
    void Apply(float power);

    void OnCreated() override;
    void OnFrame() override;

private:
    float _power = 0;
};
