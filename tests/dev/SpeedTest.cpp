// Slow devices as the workshop imitates them.
#include "game/dev/workshop/speed/FrameRateLimiter.h"
#include "tests/Support.h"

namespace {

class SpeedTest : public GameTest {};

TEST_F(SpeedTest, ASlowDeviceIsImitatedBySleeping) {
    auto& limiter = Place<FrameRateLimiter>();
    struct {
        float most;
        int sleep;
    } cases[] = {{30, 23}, {2, 240}, {60, 0}};
    Frame(0.01f);
    for (auto& [most, sleep] : cases) {
        limiter.MaxFrames = most;
        EXPECT_EQ(limiter.SleepMs(), sleep) << most;
    }
}

}  // namespace
