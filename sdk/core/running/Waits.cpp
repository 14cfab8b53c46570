/*
 * Provides waits that look at their condition once per frame. WaitWhile ends on a condition or a
 * timeout, while WaitWithoutBackgroundTime adds up frame times from AppState's clock and skips
 * frames in which the dispatcher reports the program as paused or unfocused.
 */
#include "sdk/core/running/Waits.h"

#include "sdk/core/Velloran.h"
#include "sdk/core/running/AppState.h"
#include "sdk/core/running/EngineEventsDispatcher.h"

namespace VelloranSDK::Module::Core {

Waits& Waits::Get() {
    // Never deleted, so the reference stays valid even while other static objects are destroyed at
    // exit.
    static Waits& waits = *new Waits;
    return waits;
}

Routine Waits::WaitWhile(double timeout, std::function<bool()> condition, std::function<void()> onCompleted) {
    double end = Time::Real + timeout;
    while (!condition() && Time::Real < end) co_await NextFrame{};
    // Also called after a timeout. If the condition holds at once, this runs without waiting for a
    // frame.
    if (onCompleted) onCompleted();
}

Routine Waits::WaitWithoutBackgroundTime(double time, std::function<void(double)> onTick) {
    auto events = Velloran::ServiceLocator().Resolve<IEngineEventsDispatcher>();
    // Without a dispatcher the program counts as never away.
    auto isAway = [&] { return events && (!events->IsFocused() || events->IsPaused()); };
    for (double counted = 0; counted < time;) {
        if (isAway()) {
            co_await NextFrame{};
            continue;
        }
        double before = AppState::RealtimeSinceStartupWithoutBackground();
        co_await NextFrame{};
        // Focus may be lost during the wait for the frame; that frame's time is then dropped.
        if (isAway()) continue;
        double passed = AppState::RealtimeSinceStartupWithoutBackground() - before;
        // With a time of 1 and frames of 0.4 the sum goes 0.4, 0.8, 1.2, so the wait ends after
        // three ticks and may overshoot by part of a frame.
        counted += passed;
        if (onTick) onTick(passed);
    }
}

}  // namespace VelloranSDK::Module::Core
