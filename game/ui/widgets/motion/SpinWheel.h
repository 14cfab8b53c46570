// A wheel of fortune: picks a random segment by weight, and turns to it.
#pragma once
#include "engine/math/Curve.h"
#include "engine/ui/pictures/Image.h"
#include "engine/ui/text/Label.h"

struct SpinWheelSegmentData {
    Ref<Sprite> Icon;
    std::string Info;
    float Weight = 1;  // its chance relative to the other segments
};
RECORD(SpinWheelSegmentData, Icon, Info, Weight)

class SpinWheelSegmentView : public Component {
    COMPONENT(SpinWheelSegmentView, Component)
public:
    Ref<Image> _iconView;
    Ref<Label> _infoView;  // may be missing

    void SetData(const SpinWheelSegmentData&);
    void UpdateView();

private:
    SpinWheelSegmentData _segmentData;
};

class SpinWheelView : public Component {
    COMPONENT(SpinWheelView, Component)
public:
    using EndCallback = std::function<void()>;
    Ref<UiRect> WheelView;  // the turning part
    Curve SpeedCurve;       // the part of the turn over time, both from 0 to 1
    bool Clockwise = true;
    int AdditionalRotation = 15;  // full turns before it stops
    Ref<Prefab> SegmentViewTemplate;
    Hook<> StartEvent, StopEvent;

    void BuildView(const std::vector<SpinWheelSegmentData>& segmentsData);
    void Spin(int toSegment, float time, EndCallback animationEndCallback);
    void Stop();  // ends a running turn at once, at its target
    void ApplyAngleToWheel(float angle);

private:
    SpinWheelSegmentView& AddSegment();
    float TargetAngle() const;
    Routine Turn(float time);

    RoutineHandle _spinCor;
    bool _isSpinning = false;
    EndCallback _animationEndCallback;
    std::vector<Ref<SceneObject>> _segmentViews;
    int _segmentsCount = 0, _targetSegment = 0;
};

class SpinWheel : public Component {
    COMPONENT(SpinWheel, Component)
public:
    using SegmentData = SpinWheelSegmentData;
    Ref<SpinWheelView> WheelView;

    void SetSegments(const std::vector<SegmentData>& segments);
    int Spin(float time, SpinWheelView::EndCallback animationEndCallback);  // returns the target segment
    int GetRandomIndex() const;

private:
    std::vector<SegmentData> _segments;
};
