// Looks at the guards while the automated player plays: whoever looks out of his shelter can see, aim at and
// hit each of them before long.
#pragma once
#include "engine/core/World.h"

class HumanoidBot;
class PlayerHumanoid;

class TargetWatch {
public:
    using Say = std::function<void(const SceneObject& thing, const std::string& fault)>;
    void Look(const PlayerHumanoid&, const Say&);  // several times a second

private:
    std::map<const HumanoidBot*, double> _safe;  // seconds of looking out since he could be hit
    double _last = Time::Now;
};
