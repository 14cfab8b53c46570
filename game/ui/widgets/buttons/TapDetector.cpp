#include "game/ui/widgets/buttons/TapDetector.h"

DESCRIBE(TapDetector) {
    FIELDS(TapTimeout, TapEvent);
    METHODS(ResetTap);
}

void TapDetector::OnPointerDown(const PointerEvent&) {
    _fireTimer = TapTimeout;
    ++_tapCount;
    if (!std::exchange(_isCollect, true)) StartRoutine(_collecting, Collect());
}

Routine TapDetector::Collect() {
    for (; _fireTimer > 0; co_await NextFrame{}) _fireTimer -= Time::RealDelta;
    int taps = _tapCount;
    ResetTap();
    TapEvent.Invoke(taps);
}

void TapDetector::ResetTap() {
    StopRoutine(_collecting);
    _tapCount = 0;
    _isCollect = false;
}
void TapDetector::OnDisabled() {
    ResetTap();
}
