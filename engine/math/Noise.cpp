#include "engine/math/Noise.h"

#include <cstdint>

#include "engine/math/Math.h"

namespace eng {

// Each corner of a grid has its own slope. This is how far one corner's slope has risen at (x, y) from it;
// Noise blends the four corners around a place.
static float Rise(int64_t cornerX, int64_t cornerY, float x, float y) {
    uint64_t hash = uint64_t(cornerX) * 0x9E3779B97F4A7C15 ^ uint64_t(cornerY) * 0xC2B2AE3D27D4EB4F;
    hash = (hash ^ (hash >> 32)) * 0xD6E8FEB86659FD93;
    float angle = float(hash >> 40) * (360.f / float(1 << 24)) * kRadians;
    return std::cos(angle) * x + std::sin(angle) * y;
}

float Noise(float x, float y) {
    if (!std::isfinite(x) || !std::isfinite(y)) return 0.5f;
    constexpr float kFar = 1e15f;  // floats lose their fractions long before
    x = std::clamp(x, -kFar, kFar);
    y = std::clamp(y, -kFar, kFar);
    float left = std::floor(x), bottom = std::floor(y);
    float u = x - left, v = y - bottom;
    auto i = int64_t(left), j = int64_t(bottom);
    auto ease = [](float t) { return t * t * t * (t * (t * 6 - 15) + 10); };
    float below = Lerp(Rise(i, j, u, v), Rise(i + 1, j, u - 1, v), ease(u));
    float above = Lerp(Rise(i, j + 1, u, v - 1), Rise(i + 1, j + 1, u - 1, v - 1), ease(u));
    return Clamp01(0.5f + Lerp(below, above, ease(v)) / 1.41421356f);
}

}  // namespace eng
