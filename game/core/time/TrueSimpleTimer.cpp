#include "game/core/time/TrueSimpleTimer.h"

DESCRIBE(TrueSimpleTimer) {
    FIELDS(RunEvent, StopEvent, CancelEvent);
    METHODS(Run, Stop, Cancel);
}

void TrueSimpleTimer::Run(float seconds) {
    if (_isRunning) return;
    _timer = seconds;
    _isRunning = true;
    RunEvent.Invoke();
}

void TrueSimpleTimer::OnFrame() {
    if (!_isRunning) return;
    _timer -= Time::Delta;
    if (_timer <= 0) Stop();
}

void TrueSimpleTimer::Stop() {
    End(StopEvent);
}
void TrueSimpleTimer::Cancel() {
    End(CancelEvent);
}

void TrueSimpleTimer::End(const Hook<>& event) {
    if (!std::exchange(_isRunning, false)) return;
    event.Invoke();
}
