// Fades the renderer on the same object without changing its material, which other renderers may share.
#pragma once
#include "game/ambient/surfaces/GroundFade.h"

class GPUIFadeController : public GroundFade {
    COMPONENT(GPUIFadeController, GroundFade)
public:
    void OnCreated() override;
};
