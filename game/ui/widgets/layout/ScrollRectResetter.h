// Scrolls a list back to its start whenever it is shown.
#pragma once
#include "engine/ui/controls/ScrollView.h"

class ScrollRectResetter : public Component {
    COMPONENT(ScrollRectResetter, Component)
public:
    Ref<ScrollView> ScrollRectView;
    bool ResetVertical = true, ResetHorizontal = true, ResetOnEnable = true;
    float VerticalValue = 1, HorizontalValue = 1;  // 1 is the top; the right end

    void ResetManual();

    void OnEnabled() override {
        if (ResetOnEnable) ResetManual();
    }
};
