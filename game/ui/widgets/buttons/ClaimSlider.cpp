#include "game/ui/widgets/buttons/ClaimSlider.h"

DESCRIBE(ClaimSlider) {
    FIELDS(SlideArea, Pointer, PointerSpeedMin, PointerSpeedMax, PointerSpeedCurve, Segments);
    NEEDS(SlideArea, Pointer);
}

void ClaimSlider::OnStarted() {
    _isPlaying = true;
    Value = 0;
    PlacePointer();
}

void ClaimSlider::OnFrame() {
    if (_isPlaying) {
        _time += Time::Delta * Lerp(PointerSpeedMin, PointerSpeedMax, Clamp01(PointerSpeedCurve.At(Value)));
        _time = std::fmod(_time, 2.f);
        Value = _time < 1 ? _time : 2 - _time;
    }
    PlacePointer();
}

void ClaimSlider::PlacePointer() {
    float reach = SlideArea->Size().x / 2 - Pointer->Size().x / 2;
    Pointer->Position = {(Value - 0.5f) * 2 * reach, 0};
}

const ClaimSlider::Segment& ClaimSlider::Select() {
    _isPlaying = false;
    return SegmentAtPointer();
}

const ClaimSlider::Segment& ClaimSlider::SegmentAtPointer() const {
    float place = Value * SlideArea->Size().x;
    for (const Segment& segment : Segments) {
        float width = segment.View->Size().x, left = segment.View->Position.x - width / 2;
        if (left <= place && place <= left + width) return segment;
    }
    LogError(*this, "Select Segment Error");
    static const Segment kNone;
    return Segments.empty() ? kNone : Segments.front();
}
