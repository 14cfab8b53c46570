// Counts quick taps and tells how many there were.
#pragma once
#include "engine/ui/input/Pointer.h"

class TapDetector : public Component, public IPointerDown {
    COMPONENT(TapDetector, Component)
public:
    float TapTimeout = 0.3f;  // seconds of real time without a tap end the series
    Hook<int> TapEvent;

    void ResetTap();

    void OnPointerDown(const PointerEvent&) override;
    void OnDisabled() override;

private:
    Routine Collect();

    int _tapCount = 0;
    bool _isCollect = false;
    float _fireTimer = 0;
    RoutineHandle _collecting;
};
