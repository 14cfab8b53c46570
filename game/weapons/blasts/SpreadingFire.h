// A fire on the ground: patches spread out in rings, burn for some ticks and die out. A DamageArea on the
// same object hurts whoever stands in it; the fire tells it how much and how far.
#pragma once

class SpreadingFire : public Component {
    COMPONENT(SpreadingFire, Component)
public:
    float SummaryDamage = 50;   // of all ticks together
    float DamageTickDelay = 1;  // seconds
    float DamageTicks = 5;
    float Radius = 2.5f;
    float Step = 1, RadialStep = 1;  // metres between rings, and between the patches of a ring
    Ref<Prefab> FirePartTemplate;    // a burning patch with its particles

    void ApplyDamage() { ++_damageTick; }  // counts a tick at once

    void OnStarted() override;
    void OnFrame() override;

private:
    std::vector<Vec3> FindGround() const;
    Routine Spread(std::vector<Vec3> points);
    Routine DieOut();

    double _lastDamageTime = 0;
    float _damageTick = 0;
};
