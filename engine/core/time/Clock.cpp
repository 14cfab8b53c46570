/*
 * Tells the time from the system's clocks or, after FollowFrames, from the frames' own time.
 */
#include "engine/core/time/Clock.h"

#include <atomic>
#include <chrono>
#include <cmath>
#include <ctime>

#include "engine/core/time/Time.h"

namespace eng {

// Other threads read the time too.
static std::atomic<bool> gFollowsFrames = false;
static std::atomic<double> gStart = 0;
static const auto gProgramStart = std::chrono::steady_clock::now();

void Clock::FollowFrames(bool follow, double start) {
    // Takes off the frame time already passed: with Time::Real at 10 and a start of 1000, gStart
    // is 990 and Utc() begins at 1000. Set before the flag, so that a thread that sees the flag go
    // on also finds the start.
    gStart = start - Time::Real;
    gFollowsFrames = follow;
}

double Clock::Utc() {
    if (gFollowsFrames) return gStart + std::atomic_ref(detail::gClocks.Real);
    return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}

double Clock::SinceStart() {
    if (gFollowsFrames) return std::atomic_ref(detail::gClocks.Real);
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - gProgramStart).count();
}

double Clock::Since(double moment) {
    constexpr double kDay = 24 * 60 * 60;
    double seconds = Utc() - moment;
    // A moment less than a day ahead gives a negative result, which callers must expect.
    return seconds < -kDay ? HUGE_VAL : seconds;
}

std::string Clock::LocalText(double moment) {
    std::time_t time = std::time_t(moment);
    std::tm local{};
    localtime_r(&time, &local);
    char text[32];
    std::strftime(text, sizeof text, "%Y-%m-%d %H:%M:%S", &local);
    return text;
}

}  // namespace eng
