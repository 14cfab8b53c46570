// One stand of the player: his shelter, and the places from which his enemies fight.
#pragma once
#include "game/characters/cover/WayPoint.h"

class Fight : public Component {
    COMPONENT(Fight, Component)
public:
    Ref<WayPoint> Shelter;
    std::vector<Ref<WayPoint>> Posts;  // they wake in this order, high ones last
    std::vector<Ref<Prefab>> Enemies;  // one for each post, then from the first again
    int AtOnce = 3;
    float RestAfter = 2.5f;       // seconds until the player goes on
    float PatienceSeconds = 12;   // without a hit, after which the enemies change their posts
    Hook<> BeginEvent, WonEvent;  // he is in his shelter; nobody stands any more
};
