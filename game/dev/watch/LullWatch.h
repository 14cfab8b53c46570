// Finds lulls in a level: the player sees nobody, nothing that he sees moves or shakes, no cut scene plays,
// and nobody speaks to him.
#pragma once
#include "engine/core/World.h"

class Humanoid;

class LullWatch : public Component {
    COMPONENT(LullWatch, Component)
public:
    Event<double, Vec3> EndEvent;  // the lull's length in seconds, and where the player is

    double Lasts() const { return Time::Now - _since; }  // the current lull

    void OnCreated() override;
    void OnFrame() override;

private:
    void End();
    bool SomethingHappens(const Humanoid& player);
    bool SeesMotion(const Humanoid& player);

    double _since = 0, _nextLook = 0;
    std::map<const Component*, Vec3> _places;  // of everything that is drawn
};
