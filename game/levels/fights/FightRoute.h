// Leads the player through a level: from fight to fight, and once all are won, to its end.
#pragma once
#include "game/levels/fights/Fight.h"

class FightRoute : public Component {
    COMPONENT(FightRoute, Component)
public:
    Ref<WayPoint> End;
    Ref<Prefab> ShelterCamera;               // for the player's shelters without one of their own
    float EnemyHealth = 1, EnemyDamage = 1;  // of what the enemies' templates say
    Hook<> ShelterEvent;                     // he has come to another shelter than the first
    Hook<> CompleteEvent;                    // he is at the end

    void Begin() { StartRoutine(_run, Run()); }

    void OnCreated() override;

private:
    Routine Run();
    Routine Lead(Ref<WayPoint> point);

    RoutineHandle _run;
};
