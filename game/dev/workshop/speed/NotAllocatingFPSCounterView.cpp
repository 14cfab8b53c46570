#include "game/dev/workshop/speed/NotAllocatingFPSCounterView.h"

DESCRIBE(NotAllocatingFPSCounterView) {
    FIELDS(FPSView, UpdateViewPeriodSec);
}
void NotAllocatingFPSCounterView::OnStarted() {
    constexpr int kMost = 120;
    for (int i = 0; i < kMost; ++i) _intToString.push_back(std::to_string(i) + "fps");
}
void NotAllocatingFPSCounterView::OnFrame() {
    if (Time::Now - _lastTimeUpdate <= UpdateViewPeriodSec || Time::RealDelta <= 0 || !FPSView) return;
    _lastTimeUpdate = Time::Now;
    FPSView->Text = _intToString[std::min(size_t(1 / Time::RealDelta), _intToString.size() - 1)];
}
