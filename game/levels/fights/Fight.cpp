#include "game/levels/fights/Fight.h"

#include "game/enemies/IStrengthened.h"
#include "game/levels/fights/FightRoute.h"

DESCRIBE(Fight) {
    FIELDS(Shelter, ShelterCamera, RestAfter, SetOutEvent, BeginEvent, WonEvent);
    NEEDS(Shelter);
}

// Guns fire after a frame's questions: what they shoot to pieces is asked once more before it goes.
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

// Guards are strengthened by their wave.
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
