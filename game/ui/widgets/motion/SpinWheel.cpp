/*
 * Draws a segment in proportion to its weight, then turns the wheel to it. The result is settled
 * before the turn begins, so the animation only displays it. SetSegments has to come before Spin:
 * it stores the weights and makes the view build one child per segment, and TargetAngle divides by
 * that count. A turn that runs out and one that is cut short both end in SpinWheelView::Stop,
 * which sets the final angle before it tells the caller.
 */
#include "game/ui/widgets/motion/SpinWheel.h"

#include "engine/math/Random.h"

DESCRIBE(SpinWheelSegmentView) {
    FIELDS(_iconView, _infoView);
    NEEDS(_iconView);
}
DESCRIBE(SpinWheelView) {
    FIELDS(WheelView, SpeedCurve, Clockwise, AdditionalRotation, SegmentViewTemplate, StartEvent, StopEvent);
    NEEDS(WheelView, SegmentViewTemplate);
    METHODS(Stop);
}
DESCRIBE(SpinWheel) {
    FIELDS(WheelView);
    NEEDS(WheelView);
}

// ---- A segment
void SpinWheelSegmentView::SetData(const SpinWheelSegmentData& segmentData) {
    _segmentData = segmentData;
    UpdateView();
}
void SpinWheelSegmentView::UpdateView() {
    _iconView->Sprite = _segmentData.Icon;
    if (_infoView) _infoView->Text = _segmentData.Info;
}

// ---- The wheel
void SpinWheelView::BuildView(const std::vector<SpinWheelSegmentData>& segmentsData) {
    // Refused before the old views are destroyed, so the view keeps its present segments.
    if (segmentsData.empty()) throw std::invalid_argument("Segments is null");
    for (const Ref<SceneObject>& view : _segmentViews)
        if (view) World::Destroy(*view);
    _segmentViews.clear();
    _segmentsCount = int(segmentsData.size());
    for (int i = 0; i < _segmentsCount; ++i) {
        SpinWheelSegmentView& segment = AddSegment();
        segment.SetData(segmentsData[size_t(i)]);
        // With 8 segments, i = 2 stands at 90 degrees. The wheel later turns by the same angle the
        // opposite way, which brings that segment to where segment 0 stood.
        float angle = 360.f / float(_segmentsCount) * float(i);
        segment.Obj().GetComponent<UiRect>()->Position = {};
        segment.Obj().SetLocalRotation(AxisAngle({0, 0, 1}, Clockwise ? angle : -angle));
    }
}
SpinWheelSegmentView& SpinWheelView::AddSegment() {
    SceneObject& made = SegmentViewTemplate->Instantiate(&Obj());
    _segmentViews.push_back(&made);
    return *made.GetComponent<SpinWheelSegmentView>();
}

void SpinWheelView::Spin(int toSegment, float time, EndCallback animationEndCallback) {
    // Must come first: it finishes a running turn with that turn's own target and callback, before
    // both are replaced.
    Stop();
    _targetSegment = toSegment;
    _animationEndCallback = std::move(animationEndCallback);
    StartRoutine(_spinCor, Turn(time));
}

float SpinWheelView::TargetAngle() const {
    // With 15 extra turns and 8 segments, segment 2 gives 5400 + 90 = 5490.
    return float(AdditionalRotation) * 360 + 360.f / float(_segmentsCount) * float(_targetSegment);
}

Routine SpinWheelView::Turn(float time) {
    _isSpinning = true;
    StartEvent.Invoke();
    // Starts from the wheel's present pose, so it doesn't jump. A clockwise wheel resting at -90
    // reads as 270, then -270, which ApplyAngleToWheel negates into 270, the same pose.
    float start = SignedAngle({1, 0, 0}, Rotate(WheelView->Obj().LocalRotation(), {1, 0, 0}), {0, 0, 1});
    if (start < 0) start += 360;
    if (Clockwise) start = -start;
    float target = TargetAngle();
    for (float progress = 0; progress < 1;) {
        // A time of zero or less finishes in one pass without waiting for a frame.
        progress = time > 0 ? std::min(progress + Time::RealDelta / time, 1.f) : 1;
        ApplyAngleToWheel(start + (target - start) * std::clamp(SpeedCurve.At(progress), 0.f, 1.f));
        if (time > 0) co_await NextFrame{};
    }
    Stop();
}

void SpinWheelView::ApplyAngleToWheel(float angle) {
    WheelView->Obj().SetLocalRotation(AxisAngle({0, 0, 1}, Clockwise ? -angle : angle));
}

void SpinWheelView::Stop() {
    if (!_isSpinning) return;
    // Cleared before the callback runs, so a Stop called from inside it returns at once.
    _isSpinning = false;
    StopRoutine(_spinCor);
    ApplyAngleToWheel(TargetAngle());
    if (EndCallback callback = std::exchange(_animationEndCallback, nullptr)) callback();
    StopEvent.Invoke();
}

// ---- Chance
void SpinWheel::SetSegments(const std::vector<SegmentData>& segments) {
    _segments = segments;
    WheelView->BuildView(_segments);
}

int SpinWheel::GetRandomIndex() const {
    float total = 0, sum = 0;
    for (const SegmentData& segment : _segments) total += segment.Weight;
    float at = total * Random::Range(0.f, 1.f);
    for (size_t i = 0; i < _segments.size(); ++i) {
        sum += _segments[i].Weight;
        // Weights 1 and 3 total 4: a draw of 0.25 gives 1 and picks index 0, a draw of 0.5 gives 2
        // and picks index 1.
        if (at <= sum) return int(i);
    }
    // An empty list ends here with -1, so Spin checks for that first.
    return int(_segments.size()) - 1;
}

int SpinWheel::Spin(float time, SpinWheelView::EndCallback animationEndCallback) {
    if (_segments.empty()) throw std::logic_error("Segments not exists");
    int index = GetRandomIndex();
    WheelView->Spin(index, time, std::move(animationEndCallback));
    return index;
}
