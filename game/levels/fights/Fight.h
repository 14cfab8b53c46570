// One stop on the player's way: a shelter, and what has to happen there. Its child objects wake when the
// player is in the shelter. The fight is won once the goals on it and on its children are met. It knows
// nothing of enemies: any ICondition is a goal.
#pragma once
#include "game/characters/cover/WayPoint.h"
#include "game/levels/conditions/ConditionList.h"

class Fight : public Component {
    COMPONENT(Fight, Component)
public:
    Ref<WayPoint> Shelter;
    Ref<Prefab> ShelterCamera;  // null: the route's camera
    float RestAfter = 1.5f;     // seconds until the player goes on
    Hook<> SetOutEvent;         // the player sets out for the shelter
    Hook<> BeginEvent;          // the player is in the shelter
    Hook<> WonEvent;

    void Begin();
    bool HasBegun() const { return _hasBegun; }
    bool IsWon();  // checks the goals

    void OnCreated() override;

private:
    void TakeLastLook() { _goals.Look(); }
    void StrengthenEnemies();

    ConditionList _goals;
    bool _hasBegun = false;
};
