// A pump that nods. Neighbours begin at different points of their stroke.
#pragma once
#include "engine/animation/Animator.h"

class OilPump : public Component {
    COMPONENT(OilPump, Component)
public:
    Ref<Animator> PumpAnimator;

    void OnStarted() override;
};
