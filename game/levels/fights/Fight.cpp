#include "game/levels/fights/Fight.h"

#include "game/enemies/IStrengthened.h"
#include "game/levels/fights/FightRoute.h"

DESCRIBE(Fight) {
    FIELDS(Shelter, ShelterCamera, RestAfter, SetOutEvent, BeginEvent, WonEvent);
    NEEDS(Shelter);
}

// Guns fire after the frame's checks, so a goal that they destroy is checked once more before it goes.
void Fight::OnCreated() {
    World::Destroying().Add(this, &Fight::TakeLastLook);
}

void Fight::Begin() {
    _hasBegun = true;
    std::vector<Ref<SceneObject>> goals{&Obj()};
    for (SceneObject* child : Obj().Children()) {
        child->SetActive(true);
        if (auto goal = child->GetComponentInChildren<ICondition>())
            goals.push_back(goal->GetConditionObject());
    }
    StrengthenEnemies();
    _goals.Collect(goals, *this);
    BeginEvent.Invoke();
}

// The guards of a GuardWave are strengthened by the wave, not here.
void Fight::StrengthenEnemies() {
    Ref<FightRoute> route = Obj().GetComponentInParent<FightRoute>();
    if (!route) return;
    for (const Ref<IStrengthened>& enemy : Obj().GetComponentsInChildren<IStrengthened>())
        enemy->Strengthen(route->EnemyHealth, route->EnemyDamage);
}

bool Fight::IsWon() {
    _goals.Look();
    return _goals.AllComplete();
}
