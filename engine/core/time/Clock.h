// The time of day, for everything that goes on while the game is closed.
#pragma once
#include <string>

namespace eng {

struct Clock {
    static double Utc();  // seconds since 1970, with fractions
    // How long ago a stored moment was. One that lies more than a day ahead was stored by a clock that went
    // wrong, and counts as long gone.
    static double Since(double moment);
    static std::string LocalText(double moment);  // "2026-01-31 18:05:00", as the machine's clock shows it
    // From now on the clock begins at one fixed moment and goes with the frames, so that a run can be
    // repeated. Seconds since 1970; noon of the first day of 2026 unless told otherwise.
    static void FollowFrames(bool, double start = 1767268800);
};

}  // namespace eng
