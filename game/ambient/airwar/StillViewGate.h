// Lets aircraft come only when the player has looked the same way for a while and so will see them.
#pragma once
#include "engine/core/World.h"

class StillViewGate {
public:
    bool IsCoolingDown() const { return Time::Now < _nextLaunchTime; }
    // Call every frame. True once the view has stayed below `fastest` degrees per second for `requiredTime`.
    bool IsOpen(Vec3 viewDirection, float requiredTime, float fastest);
    void Launched(float cooldown);

private:
    float _stableViewTimer = 0;
    double _nextLaunchTime = 0;
    std::optional<Vec3> _previousViewDirection;
};
