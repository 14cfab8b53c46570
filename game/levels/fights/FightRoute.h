// Leads the player through a level: from fight to fight, and once all are won, to its end.
#pragma once
#include "game/levels/fights/Fight.h"

class FightRoute : public Component {
    COMPONENT(FightRoute, Component)
public:
    Ref<WayPoint> End;
    Ref<Prefab> ShelterCamera;               // for shelters without a camera of their own
    float EnemyHealth = 1, EnemyDamage = 1;  // multiply the values of the enemies' templates
    Hook<> ShelterEvent;                     // the player has reached any shelter after the first
    Hook<> CompleteEvent;                    // the player has reached the end

    void Begin() { StartRoutine(_run, Run()); }

    void OnCreated() override;

private:
    Routine Run();
    Routine Lead(Ref<WayPoint> point);

    RoutineHandle _run;
};
