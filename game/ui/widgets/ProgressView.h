// A bar that spans a range of its track.
#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/UiRect.h"

class ProgressView : public Component {
    COMPONENT(ProgressView, Component)
public:
    Ref<UiRect> Content, Bar;                       // the track; what is filled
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

// A bar with the same in percent beside it.
class LoadbarUI : public Component {
    COMPONENT(LoadbarUI, Component)
public:
    Ref<Image> ProgressView, ProgressSFIView;  // each may be missing
    Ref<Label> PercentsView;                   // ... too

    float Value() const { return _value; }
    void SetValue(float value);  // 0 to 1

private:
    float _value = 0;
};
