// Shakes the ground with a blow every few seconds. While it shakes, neither the player nor the enemies shoot
// straight.
#pragma once
#include "engine/render/camera/ImpulseSource.h"

class GroundShake : public Component {
    COMPONENT(GroundShake, Component)
public:
    float Every = 6, Lasts = 1.6f;  // seconds
    float Unsteadiness = 6;         // how many times its normal value is added to each shot's spread
    Ref<ImpulseSource> Shaker;
    Hook<> BlowEvent;

    void OnEnabled() override { StartRoutine(_run, Run()); }
    void OnDisabled() override;

private:
    Routine Run();

    RoutineHandle _run;
};
