// The time of day, for everything that goes on while the game is closed.
#pragma once
#include <string>

namespace eng {

struct Clock {
    static double Utc();  // seconds since 1970, with fractions
    // How long ago a stored moment was. A moment more than a day in the future was stored while the clock was
    // wrong, and counts as long ago.
    static double Since(double moment);
    static std::string LocalText(double moment);  // "2026-01-31 18:05:00", as the machine's clock shows it
    // Seconds since the program was started. Time::Real counts frames; this clock also advances within one.
    static double SinceStart();
    // Sets the clock to a fixed moment; from then on it advances with the frames, so that a run can be
    // repeated. Seconds since 1970; noon of the first day of 2026 unless told otherwise.
    static void FollowFrames(bool, double start = 1767268800);
};

}  // namespace eng
