// Checks the guards while the automated player plays: a player who looks out of his shelter must be able to
// see, aim at and hit each of them before long.
#pragma once
#include "engine/core/World.h"

class HumanoidBot;
class PlayerHumanoid;

class TargetWatch {
public:
    using Say = std::function<void(const SceneObject& thing, const std::string& fault)>;
    void Look(const PlayerHumanoid&, const Say&);  // call it several times a second

private:
    std::map<const HumanoidBot*, double> _safe;  // seconds of looking out in which he couldn't be hit
    double _last = Time::Now;
};
