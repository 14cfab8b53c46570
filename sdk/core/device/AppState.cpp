/*
 * Measures how long the program runs without the time it spends unfocused, and announces both
 * changes of focus. The listener that Initialize adds to the host feeds the shared total and
 * raises the events.
 */
#include "sdk/core/device/AppState.h"

#include "engine/core/Clock.h"

namespace VelloranSDK::Module::Core {

DESCRIBE(AppStateListener) {}

struct BackgroundTime {
    std::optional<double> Entered;  // by the clock on the wall: others may stand still meanwhile
    double Total = 0;
};
static PerRun<BackgroundTime> gBackground;
static Event<> gForegroundEvent, gBackgroundEvent;

void AppState::Initialize(SceneObject& host) {
    host.AddComponent<AppStateListener>();
}
Event<>& AppState::OnForeground() {
    return gForegroundEvent;
}
Event<>& AppState::OnBackground() {
    return gBackgroundEvent;
}
// The total grows on return: leaving at 100 s and coming back at 130 s adds 30, so a real time of
// 200 gives 170.
double AppState::RealtimeSinceStartupWithoutBackground() {
    return Time::Real - gBackground->Total;
}

void AppStateListener::OnFocused(bool focused) {
    if (!focused) {
        gBackground->Entered = Clock::Utc();
        return gBackgroundEvent.Raise();
    }
    // Without an earlier loss of focus there is nothing to add. The max keeps a wall clock that
    // was set back from shrinking the total.
    if (gBackground->Entered) gBackground->Total += std::max(0.0, Clock::Utc() - *gBackground->Entered);
    gBackground->Entered.reset();
    gForegroundEvent.Raise();
}

}  // namespace VelloranSDK::Module::Core
