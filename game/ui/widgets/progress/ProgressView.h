// A bar that spans a range of its track.
#pragma once
#include "engine/ui/UiRect.h"

class ProgressView : public Component {
    COMPONENT(ProgressView, Component)
public:
    Ref<UiRect> Content, Bar;                       // the track; the filled part
    float LeftSideOffset = 0, RightSideOffset = 0;  // margins of the track
    float LeftValue = 0, RightValue = 0;
    float Min = 0, Max = 1;

    void SetRange(float min, float max) {
        Min = min;
        Max = max;
    }
    void SetLeftValue(float value) { LeftValue = value; }
    void SetValue(float value) { RightValue = value; }
    void ClampValues();

    void OnFrame() override;
};
