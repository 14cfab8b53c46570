// How many frames a second there may be, and how many there are.
#pragma once
#include "engine/ui/Label.h"

class FpsSetter : public Component {
    COMPONENT(FpsSetter, Component)
public:
    int TargetFPS = 60;
    void OnEnabled() override;
};

// Holds the program back to see the game as a slow device shows it.
class FrameRateLimiter : public Component {
    COMPONENT(FrameRateLimiter, Component)
public:
    float MaxFrames = 9999;  // a second; 60 and more do nothing, below 4 counts as 4
    void OnFrame() override;
    int SleepMs();  // of this frame
};

class NotAllocatingFPSCounterView : public Component {
    COMPONENT(NotAllocatingFPSCounterView, Component)
public:
    Ref<Label> FPSView;
    float UpdateViewPeriodSec = 0.5f;

    void OnStarted() override;
    void OnFrame() override;

private:
    double _lastTimeUpdate = 0;
    std::vector<std::string> _intToString;  // "0fps" to "119fps"
};
