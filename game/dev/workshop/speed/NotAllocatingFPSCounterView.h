// Shows the frames per second.
#pragma once
#include "engine/ui/text/Label.h"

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
