// Blows that shake the ground every few seconds. While it shakes nobody shoots straight, neither the player
// nor his enemies.
#pragma once
#include "engine/render/camera/ImpulseSource.h"

class GroundShake : public Component {
    COMPONENT(GroundShake, Component)
public:
    float Every = 6, Lasts = 1.6f;  // seconds
    float Unsteadiness = 6;         // how many times its own is added to the spread of each shot
    Ref<ImpulseSource> Shaker;
    Hook<> BlowEvent;

    void OnEnabled() override { StartRoutine(_run, Run()); }
    void OnDisabled() override;

private:
    Routine Run();

    RoutineHandle _run;
};
