#include "engine/core/Clock.h"

#include <chrono>

#include "engine/core/Time.h"

namespace eng {

static bool gFollowsFrames = false;
constexpr double kRepeatedStart = 1767268800;  // noon of the first day of 2026

void Clock::FollowFrames(bool follow) {
    gFollowsFrames = follow;
}

double Clock::Utc() {
    if (gFollowsFrames) return kRepeatedStart + Time::Real;
    return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}

}  // namespace eng
