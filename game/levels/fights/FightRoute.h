// Leads the player through a level: from fight to fight, and once nobody stands any more, to its end.
#pragma once
#include "game/levels/fights/Fight.h"

class HumanoidBot;
class Weapon;

class FightRoute : public Component {
    COMPONENT(FightRoute, Component)
public:
    Ref<WayPoint> End;
    Ref<Prefab> ShelterCamera;               // for the player's shelters without one of their own
    float EnemyHealth = 1, EnemyDamage = 1;  // of what the enemies' templates say
    float HealAtShelter = 0.35f;             // the part of his health that the player gets back
    float HealUpTo = 0.9f;
    Hook<> CompleteEvent;  // the player is at the end

    void Begin();
    int EnemiesLeft() const;  // of this fight

    void OnCreated() override;

private:
    Routine Run();
    Routine Lead(Ref<WayPoint> point);
    Routine WinFight(Ref<Fight> fight);
    Ref<WayPoint> FindPost(const Fight& fight, size_t first) const;
    void Wake(Ref<Fight> fight, size_t enemy);
    float HealthLeft() const;  // of all enemies
    void OnWeaponHit(Ref<Weapon>, std::string owner);
    void ChangePosts(const Fight& fight);
    void SendHome();
    void PlaceAims();
    void HealPlayer();

    static constexpr int kMostShifts = 2;
    int _shift = 0;     // how often they changed their posts
    float _health = 0;  // of all enemies, when it was looked at last
    std::vector<Ref<HumanoidBot>> _enemies;
    RoutineHandle _run;
};
