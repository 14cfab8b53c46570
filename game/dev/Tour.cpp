/*
 * Works out the stop from the clock alone: with 3 stops of 2 seconds, 7 seconds give 3, and 3 % 3
 * is the first stop again.
 */
#include "game/dev/Tour.h"

DESCRIBE(Tour) {
    FIELDS(Stops, Seconds);
}

void Tour::OnFrame() {
    if (Stops.empty()) return;
    auto passed = size_t(std::max(0., Time::Now) / std::max(Seconds, 0.01f));
    Obj().SetPose(Stops[passed % Stops.size()]->Pose());
}
