// A pointer that runs back and forth over a row of prizes until it is stopped.
#pragma once
#include "engine/math/Curve.h"
#include "engine/ui/UiRect.h"

class ClaimSlider : public Component {
    COMPONENT(ClaimSlider, Component)
public:
    struct Segment {
        Ref<UiRect> View;  // placed from the left end of the track
        int Value = 0;     // what it means to the caller
    };
    Ref<UiRect> SlideArea, Pointer;
    float PointerSpeedMin = 5, PointerSpeedMax = 10;  // passes per second
    Curve PointerSpeedCurve;                          // from the least to the greatest speed, over one pass
    float Value = 0;                                  // the pointer's place, 0 to 1
    std::vector<Segment> Segments;

    const Segment& Select();  // stops the pointer

    void OnStarted() override;
    void OnFrame() override;

private:
    void PlacePointer();
    const Segment& SegmentAtPointer() const;

    float _time = 0;  // 0 to 2: one pass there and one back
    bool _isPlaying = false;
};
RECORD(ClaimSlider::Segment, View, Value)
