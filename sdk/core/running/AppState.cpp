/*
 * Adds up the seconds spent without focus and announces each change of focus. Initialize puts the
 * listener on the host; its OnFocused notes when an absence begins and adds its length to the
 * total when it ends. The clock without background time is the real time minus that total.
 */
#include "sdk/core/running/AppState.h"

namespace VelloranSDK::Module::Core {

DESCRIBE(AppStateListener) {}

struct BackgroundTime {
    std::optional<double> Entered;  // in Time::Real, which also stops while there are no frames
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
double AppState::RealtimeSinceStartupWithoutBackground() {
    return Time::Real - gBackground->Total;
}

void AppStateListener::OnFocused(bool focused) {
    if (!focused) {
        gBackground->Entered = Time::Real;
        return gBackgroundEvent.Raise();
    }
    // Gone at 40 and back at 65 adds 25, so a reading at 100 gives 75. Without a noted start
    // nothing is added. The total is updated before the event, so its subscribers already read the
    // corrected clock.
    if (gBackground->Entered) gBackground->Total += Time::Real - *gBackground->Entered;
    gBackground->Entered.reset();
    gForegroundEvent.Raise();
}

}  // namespace VelloranSDK::Module::Core
