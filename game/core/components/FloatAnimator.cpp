/*
 * Play cancels an earlier run and starts a routine that raises StartEvent, one TickEvent per frame
 * and finally EndEvent, each with the curved value.
 */
#include "game/core/components/FloatAnimator.h"

DESCRIBE(FloatAnimator) {
    FIELDS(Curve, Multiplier, AnimTime, StartEvent, TickEvent, EndEvent);
    METHODS(Play, CancePlay);
}

void FloatAnimator::Play() {
    CancePlay();
    _hasPlayed = true;
    StartRoutine(_animCor, Run());
}
void FloatAnimator::CancePlay() {
    // Without an earlier Play, disabling the component raises no EndEvent.
    if (!_hasPlayed) return;
    StopRoutine(_animCor);
    EndEvent.Invoke(GetCurvedValue(1));
}
Routine FloatAnimator::Run() {
    StartEvent.Invoke(GetCurvedValue(0));
    for (float progress = 0; progress < 1;) {
        // The cap makes the last tick use exactly 1, which also ends the loop.
        progress = std::min(progress + Progress(eng::Time::Delta, AnimTime), 1.f);
        TickEvent.Invoke(GetCurvedValue(progress));
        co_await NextFrame{};
    }
    EndEvent.Invoke(GetCurvedValue(1));
}
