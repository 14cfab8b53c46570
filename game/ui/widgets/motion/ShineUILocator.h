// Moves a band of light across a picture again and again.
#pragma once
#include "engine/ui/pictures/Shine.h"

class ShineUILocator : public Component {
    COMPONENT(ShineUILocator, Component)
public:
    Ref<Shine> ShineEffect;
    Curve ShineCurve;                             // where the band is, over one pass
    float ShineSpeed = 1;                         // passes per second
    float DelayBetweenShine = 0, DelayStart = 0;  // seconds

    void OnEnabled() override;

private:
    Routine Pass();

    RoutineHandle _passing;
};
