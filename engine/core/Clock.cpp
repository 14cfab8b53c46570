#include "engine/core/Clock.h"

#include <chrono>

#include "engine/core/Time.h"

namespace eng {

static bool gFollowsFrames = false;
static double gStart = 0;

void Clock::FollowFrames(bool follow, double start) {
    gFollowsFrames = follow;
    gStart = start - Time::Real;
}

double Clock::Utc() {
    if (gFollowsFrames) return gStart + Time::Real;
    return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}

}  // namespace eng
