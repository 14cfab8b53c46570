#include "game/ui/hud/kills/KillSeriesController.h"

DESCRIBE(KillSeriesController) {
    FIELDS(MinKillTime, TestSlowMoValue, TestSlowMoTime, SeriesEvent);
    METHODS(OnKill);
}

void KillSeriesController::OnKill() {
    if (Time::Now < _lastKillTime + MinKillTime && _killCounter > 0) {
        ++_killCounter;
        SlowDown();
        LogInfo("KillCounter: {0}", _killCounter);
        SeriesEvent.Invoke(_killCounter);
    } else {
        _killCounter = 1;
    }
    _lastKillTime = Time::Now;
}

void KillSeriesController::SlowDown() {
    GameTime::StopScaleRequest(_slowMotion);
    _slowMotion = GameTime::AddScaleRequest(
        {.TargetScale = TestSlowMoValue, .HoldTime = Divide(TestSlowMoTime, TestSlowMoValue)});
}
void KillSeriesController::OnDisabled() {
    GameTime::StopScaleRequest(_slowMotion);
}
