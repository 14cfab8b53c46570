/*
 * Measures how far the view turned since the last call and adds up the time for which it stayed
 * slow; one quick turn sets that time back to zero.
 */
#include "game/ambient/airwar/StillViewGate.h"

bool StillViewGate::IsOpen(Vec3 viewDirection, float requiredTime, float fastest) {
    if (Dot(viewDirection, viewDirection) < 1e-4f) return false;
    std::optional<Vec3> before = std::exchange(_previousViewDirection, Normalized(viewDirection));
    if (!before) return false;
    float speed = Divide(Angle(*before, viewDirection), Time::Delta);
    _stableViewTimer = speed <= std::max(fastest, 0.f) ? _stableViewTimer + Time::Delta : 0;
    return _stableViewTimer >= std::max(requiredTime, 0.f);
}

void StillViewGate::Launched(float cooldown) {
    _stableViewTimer = 0;
    // The next IsOpen then has nothing to compare with and only stores its direction.
    _previousViewDirection.reset();
    _nextLaunchTime = Time::Now + std::max(cooldown, 0.f);
}
