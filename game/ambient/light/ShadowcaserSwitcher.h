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
    void Apply(ShadowModes);

    ShadowModes _enabledState = ShadowModes::On, _disabledState = ShadowModes::Off;
};
