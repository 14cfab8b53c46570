#include "game/ui/hud/kills/KillSeriesController.h"

DESCRIBE(KillSeriesController) {
    FIELDS(MinKillTime, TestSlowMoValue, TestSlowMoTime, SeriesEvent);
    METHODS(OnKill);
}

void KillSeriesController::OnKill() {
    if (Time::Now < _lastKillTime + MinKillTime && _killCounter > 0) {
        ++_killCounter;
        StartRoutine(_slowMotion, SlowDown());
        LogInfo("KillCounter: {0}", _killCounter);
        SeriesEvent.Invoke(_killCounter);
    } else {
        _killCounter = 1;
    }
    _lastKillTime = Time::Now;
}

Routine KillSeriesController::SlowDown() {
    Time::Scale = TestSlowMoValue;
    for (float left = TestSlowMoTime; left > 0; left -= Time::Delta) co_await NextFrame{};
    Time::Scale = 1;
}
void KillSeriesController::OnDisabled() {
    StopRoutine(_slowMotion);
    Time::Scale = 1;
}
