// Aircraft come when the player has looked the same way for a while: then he sees them.
#pragma once
#include "engine/core/World.h"

class StillViewGate {
public:
    bool IsCoolingDown() const { return Time::Now < _nextLaunchTime; }
    // Once a frame; whether he has looked that way for long enough, turning by `fastest` degrees per second.
    bool IsOpen(Vec3 viewDirection, float requiredTime, float fastest);
    void Launched(float cooldown);

private:
    float _stableViewTimer = 0;
    double _nextLaunchTime = 0;
    std::optional<Vec3> _previousViewDirection;
};
