// Fires a cone of burning pellets, which leave a burn mark on everything they hit.
#pragma once
#include "engine/physics/Physics.h"
#include "game/weapons/guns/Firearm.h"

class Weapon_Firegun : public Firearm {
    COMPONENT(Weapon_Firegun, Firearm)
public:
    Ref<Prefab> BulletTracer;   // with a BulletTracerShort, for each pellet
    Ref<Prefab> FireDot;        // a burn mark
    float FireProbability = 5;  // percent of the pellets that hurt a victim also ignite it
    int Damage = 15;            // of a pellet
    float Spray = 0;            // width of the cone
    float Spread = 0.5f;        // narrows the cone: 1 is a line
    float ShotDelay = 0.085f;   // seconds
    float ShootDistance = 10;   // metres at which DamageDecay ends
    Curve DamageDecay{{{0, 1, 0, 0}, {1, 1, 0, 0}}};
    int BuckshotMin = 7, BuckshotMax = 11;  // pellets per shot; the maximum itself is excluded

    void OnFrame() override;

protected:
    void OnActionStart() override {}

private:
    void SendPellet(Vec3 way);
    void Burn(const Hit&, Vec3 from);

    double _lastShotTime = -1000;
};
