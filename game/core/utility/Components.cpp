/*
 * Small components that start a stopwatch, cap the frame rate and show it, and assets that hold
 * shared lists. FpsSetter hands its target to App when it is enabled, while FrameRateLimiter
 * sleeps within the frame itself. The counter view makes its texts in OnStarted, and OnFrame then
 * only picks from them.
 */
#include <thread>

#include "engine/program/App.h"
#include "game/core/time/Stopwatch.h"
#include "game/core/utility/FrameRate.h"
#include "game/core/utility/Lists.h"

// ---- Time of a level
DESCRIBE(Stopwatch) {
    METHODS(Play, Stop, Reset);
}

void Stopwatch::Play() {
    if (_state == States::Playing) return;
    _time = 0;
    _state = States::Playing;
}

// ---- Frames a second
DESCRIBE(FpsSetter) {
    FIELDS(TargetFPS);
}
void FpsSetter::OnEnabled() {
    App::SetTargetFrameRate(TargetFPS);
}

DESCRIBE(FrameRateLimiter) {
    FIELDS(MaxFrames);
}
// With MaxFrames 20 a frame may last 50 ms, so a delta of 0.03 s leaves about 20 ms to sleep. A
// slower frame gives zero or less, which OnFrame skips. The lower bound is written back to the
// field and also keeps the division away from zero.
int FrameRateLimiter::SleepMs() {
    MaxFrames = std::max(MaxFrames, 4.f);
    return MaxFrames >= 60 ? 0 : int(1000 / MaxFrames - Time::Delta * 1000);
}
void FrameRateLimiter::OnFrame() {
    if (int ms = SleepMs(); ms >= 1) std::this_thread::sleep_for(std::chrono::milliseconds(ms));
}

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
    // The last text stands for anything faster: a frame of 0.004 s gives 250, which is clipped to
    // 119.
    FPSView->Text = _intToString[std::min(size_t(1 / Time::RealDelta), _intToString.size() - 1)];
}

// ---- Lists as assets
DESCRIBE(IntArraySO) {
    FIELDS(Items);
}
DESCRIBE(SpritesListSO) {
    FIELDS(Sprites);
}
Ref<Sprite> SpritesListSO::GetSafe(int index) const {
    if (Sprites.empty()) return {};
    return Sprites[size_t(std::clamp(index, 0, int(Sprites.size()) - 1))];
}
