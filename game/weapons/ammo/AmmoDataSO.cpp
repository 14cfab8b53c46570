#include "game/weapons/ammo/AmmoDataSO.h"

#include "engine/math/Random.h"

DESCRIBE(AmmoDataSO) {
    FIELDS(Key, Infinity, TracerPrefab, Impulse, ImpulseFadeDistance, DamageType);
}

float AmmoDataSO::GetFadedImpulse(float distance) const {
    float fade = std::exp(-Divide(distance, ImpulseFadeDistance));
    return std::max(Random::Range(0.9f, 1.1f) * Impulse * fade, 0.f);
}
