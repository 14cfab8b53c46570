// The ground's colour on the renderer beside it; its material stays as it is for all others.
#pragma once
#include "game/ambient/surfaces/GroundFade.h"

class GPUIFadeController : public GroundFade {
    COMPONENT(GPUIFadeController, GroundFade)
public:
    void OnCreated() override;
};
