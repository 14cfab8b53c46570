// Objects that stand in sand or snow take on the ground's colour at their base.
#pragma once
#include "engine/render/MeshRenderer.h"

class GroundFade : public Component {
    COMPONENT(GroundFade, Component)
public:
    float Height = -0.4f;  // where the fade begins, in metres above the renderer's object
    float Smoothness = 0.2f;
    Colour GroundColor{0.7735849f, 0.6797224f, 0.5509968f, 0.8f};  // alpha: its strength

protected:
    void WriteTo(auto& values) const {
        values.Set("_FadeHeight", Height);
        values.Set("_FadeSmoothness", Smoothness);
        values.Set("_GroundColor", GroundColor);
    }
};

// Fades the renderer on the same object by giving it a material of its own.
class GroundFadeController : public GroundFade {
    COMPONENT(GroundFadeController, GroundFade)
public:
    void OnCreated() override;
};

// Fades many renderers at once. Those that shared a material now share its copy.
class GroundFadeGroupController : public GroundFade {
    COMPONENT(GroundFadeGroupController, GroundFade)
public:
    std::vector<Ref<MeshRenderer>> Renderers;

    void OnCreated() override;

private:
    std::vector<std::unique_ptr<Material>> _copies;
};
