#include "game/core/time/network/NetworkClock.h"

#include "game/core/UTDispatcher.h"
#include "game/core/time/TimeManager.h"
#include "game/core/time/network/NetworkWatchdog.h"

namespace Zemko::TimeManagement {

DESCRIBE(NetworkClock) {
    FIELDS(TimeBetweenCorrection, RetryDelay, TickEvent, CorrectionEvent, InternetStatusChanged, ActualEvent);
}

void NetworkClock::SetActual(bool value) {
    if (_isActual == value) return;
    ActualEvent.Invoke(value);
    _isActual = value;
}

void NetworkClock::OnPaused(bool paused) {
    if (!paused) return;
    _forceCorrection = true;
    LogInfo("Time force correction");
}

void NetworkClock::OnFrame() {
    if (bool connected = NetworkWatchdog::IsConnected(); connected != IsConnected) {
        IsConnected = connected;
        InternetStatusChanged.Invoke(connected);
    }
    if (!NetworkTime::IsRunning()) return;
    Correct();
    Tick();
}

// ---- Correction
void NetworkClock::Correct() {
    int64_t sinceLast = TimeManager::TimeUtc() - _lastCorrectionTime;
    bool isDue =
        sinceLast >= TimeBetweenCorrection || sinceLast < 0;  // below 0: the device's clock was set back
    if (!isDue && !_forceCorrection) return;
    if (!IsConnected) return SetActual(false);
    if (_requesting) return;
    _requesting = true;
    _forceCorrection = false;
    Ref<NetworkClock> clock = this;
    NetworkTime::Request([clock](NetworkTime::TimeType type, int64_t time) {
        UTDispatcher::Enqueue([=] {
            if (clock) clock->OnTimeUpdate(type, time);
        });
    });
}

void NetworkClock::OnTimeUpdate(NetworkTime::TimeType type, int64_t currentTime) {
    _lastCorrectionTime = TimeManager::TimeUtc();
    _requesting = false;
    if (type == NetworkTime::TimeType::OfflineTime) {
        _lastCorrectionTime += RetryDelay - TimeBetweenCorrection;
        return;
    }
    RemoteTime = currentTime;
    SetActual(true);
    CorrectionEvent.Invoke(true, RemoteTime);
    Subtick = 0;
    CurrentTime = RemoteTime;
    TickEvent.Invoke(CurrentTime);
}

// ---- Ticking
void NetworkClock::Tick() {
    Subtick += Time::Real - _subtickLastTickTime;
    _subtickLastTickTime = Time::Real;
    if (CurrentTime < 0) Subtick = 0;
    if (Subtick < 1) return;
    double whole = std::floor(Subtick);
    Subtick -= whole;
    CurrentTime += int64_t(whole);
    TickEvent.Invoke(CurrentTime);
}

}  // namespace Zemko::TimeManagement
