// One stop on the player's way: his shelter, and what has to happen there. What lies below it wakes when he
// is in the shelter; it is won once every goal on it and right below it is met. It knows no enemy: whatever
// is an ICondition is a goal.
#pragma once
#include "game/characters/cover/WayPoint.h"
#include "game/levels/conditions/ConditionList.h"

class Fight : public Component {
    COMPONENT(Fight, Component)
public:
    Ref<WayPoint> Shelter;
    Ref<Prefab> ShelterCamera;  // none: the route's
    float RestAfter = 1.5f;     // seconds until the player goes on
    Hook<> SetOutEvent;         // he is on his way
    Hook<> BeginEvent;          // he is in his shelter
    Hook<> WonEvent;

    void Begin();
    bool HasBegun() const { return _hasBegun; }
    bool IsWon();  // asks the goals

    void OnCreated() override;

private:
    void TakeLastLook() { _goals.Look(); }
    void StrengthenEnemies();

    ConditionList _goals;
    bool _hasBegun = false;
};
