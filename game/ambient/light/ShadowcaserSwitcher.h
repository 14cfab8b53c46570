// Switches the shadows of some renderers.
#pragma once
#include "engine/render/MeshRenderer.h"

class ShadowcaserSwitcher : public Component {
    COMPONENT(ShadowcaserSwitcher, Component)
public:
    std::vector<Ref<MeshRenderer>> Renderers;

    void Enable() { Apply(_enabledState); }
    void Disable() { Apply(_disabledState); }

private:
    void Apply(bool castsShadow);

    bool _enabledState = true, _disabledState = false;  // whether the renderers then cast shadows
};
