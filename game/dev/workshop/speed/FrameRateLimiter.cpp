#include "game/dev/workshop/speed/FrameRateLimiter.h"

#include <thread>

DESCRIBE(FrameRateLimiter) {
    FIELDS(MaxFrames);
}
int FrameRateLimiter::SleepMs() {
    MaxFrames = std::max(MaxFrames, 4.f);
    return MaxFrames >= 60 ? 0 : int(1000 / MaxFrames - Time::Delta * 1000);
}
void FrameRateLimiter::OnFrame() {
    if (int ms = SleepMs(); ms >= 1) std::this_thread::sleep_for(std::chrono::milliseconds(ms));
}
