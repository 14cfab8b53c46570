/*
 * Keeps put-off calls sorted by time and runs the due ones between frames. They are taken out of
 * the list first, since a call may use Later itself and change it.
 */
#include "platform/Later.h"

#include <algorithm>

#include "engine/core/PerRun.h"
#include "engine/core/World.h"
#include "engine/core/log/Log.h"

namespace platform {

struct LaterCall {
    double Time;
    uint64_t AfterFrame;
    std::function<void()> Call;
};
static eng::PerRun<std::vector<LaterCall>> gCalls;  // by time

static void CallWhatIsDue() {
    std::vector<LaterCall> due;
    auto isDue = [](const LaterCall& call) {
        // A call put off in frame 7 waits for frame 8, even with no delay.
        return call.Time <= eng::Time::Real && call.AfterFrame < eng::Time::Frame;
    };
    for (auto& call : *gCalls)
        if (isDue(call)) due.push_back(std::move(call));
    std::erase_if(*gCalls, [](const LaterCall& call) { return !call.Call; });
    for (auto& call : due) try {
            call.Call();
        } catch (const std::exception& error) {
            eng::LogError("an answer of an outside service failed: {0}", error.what());
        }
}

void Later(double realSeconds, std::function<void()> call) {
    // Removing first keeps the handler from being added twice.
    eng::World::BetweenFrames().Remove(&CallWhatIsDue);
    eng::World::BetweenFrames().Add(&CallWhatIsDue);
    double time = eng::Time::Real + realSeconds;
    // upper_bound goes past equal times, so calls for the same time stay in order.
    auto place = std::upper_bound(gCalls->begin(), gCalls->end(), time,
                                  [](double own, const LaterCall& other) { return own < other.Time; });
    gCalls->insert(place, {time, eng::Time::Frame, std::move(call)});
}

}  // namespace platform
