// A clock that ticks every second and is set right by time servers.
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
    int64_t RemoteTime = -1;   // of the last correction
    double Subtick = 0;        // towards the next second
    bool IsConnected = false;
    bool IsActual() const { return _isActual; }  // the time is kept right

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
