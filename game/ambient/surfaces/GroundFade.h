// What stands in sand or snow takes the ground's colour at its foot.
#pragma once
#include "engine/render/MeshRenderer.h"

class GroundFade : public Component {
    COMPONENT(GroundFade, Component)
public:
    float Height = -0.4f;  // metres above the renderer's object: there it begins
    float Smoothness = 0.2f;
    Colour GroundColor{0.7735849f, 0.6797224f, 0.5509968f, 0.8f};  // alpha: how much of it

protected:
    void WriteTo(auto& values) const {
        values.Set("_FadeHeight", Height);
        values.Set("_FadeSmoothness", Smoothness);
        values.Set("_GroundColor", GroundColor);
    }
};

// On the renderer beside it, by a material of its own.
class GroundFadeController : public GroundFade {
    COMPONENT(GroundFadeController, GroundFade)
public:
    void OnCreated() override;
};

// Many at once: those that shared a material share its copy.
class GroundFadeGroupController : public GroundFade {
    COMPONENT(GroundFadeGroupController, GroundFade)
public:
    std::vector<Ref<MeshRenderer>> Renderers;

    void OnCreated() override;

private:
    std::vector<std::unique_ptr<Material>> _copies;
};
