// A clock that ticks every second and is corrected by time servers.
#pragma once
#include "game/core/Services.h"
#include "game/core/time/network/NetworkTime.h"

namespace Zemko::TimeManagement {

class NetworkClock : public Component {
    COMPONENT(NetworkClock, Component)
public:
    int TimeBetweenCorrection = 10;  // seconds
    int RetryDelay = 5;              // after a request without an answer
    Hook<int64_t> TickEvent;
    Hook<bool, int64_t> CorrectionEvent;
    Hook<bool> InternetStatusChanged, ActualEvent;

    int64_t CurrentTime = -1;  // Unix seconds; -1: not known yet
    int64_t RemoteTime = -1;   // the time at the last correction
    double Subtick = 0;        // the part of the next second that has passed
    bool IsConnected = false;
    bool IsActual() const { return _isActual; }  // the time is up to date

    void OnTimeUpdate(NetworkTime::TimeType, int64_t currentTime);

    void OnCreated() override { The<NetworkClock> = this; }
    void OnEnabled() override { _forceCorrection = true; }
    void OnDisabled() override { SetActual(false); }
    void OnPaused(bool paused) override;
    void OnFrame() override;

private:
    void SetActual(bool);
    void Correct();
    void Tick();

    bool _isActual = false, _requesting = false, _forceCorrection = false;
    int64_t _lastCorrectionTime = 0;
    double _subtickLastTickTime = 0;
};

}  // namespace Zemko::TimeManagement
