// Pauses in a soldier's fight, of slightly random length.
#pragma once
#include "engine/core/time/Routine.h"
#include "engine/math/Random.h"

inline Seconds About(float time, float less, float more) {
    return Seconds{std::max(time + Random::Range(-less, more), 0.f)};
}
