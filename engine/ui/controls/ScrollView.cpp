/*
 * Moves Content in its window by drags, the wheel and calls, and settles it in the late frame.
 * Outside is the rule they share: input adds its correction to a step, and the late frame uses it
 * to pull back content that lies too far out. The late frame first measures or applies the speed,
 * then rounds to pixels, and last updates the bar and Changed; the speed needs _before from the
 * previous rounding.
 */
#include "engine/ui/controls/ScrollView.h"

#include "engine/ui/Ui.h"

namespace eng {

DESCRIBE(ScrollView) {
    FIELDS(Content, Horizontal, Vertical, Inertia, Elastic, SpeedLeft, WheelStep, Bar, Changed);
    NEEDS(Content);
    METHODS(StopMoving);
}

Vec2 ScrollView::Outside(Vec2 movement) const {
    Box window = Window().Local(), content = Content->InParent();
    Vec2 back;
    for (int axis : {0, 1}) {
        if (!Moves(axis)) continue;
        // With a window from 0 to 100, content from -20 to 180 that moves by 50 leaves a gap of 30
        // at the low end, so the answer is -30.
        float low = content.Min[axis] + movement[axis] - window.Min[axis],
              high = content.Max[axis] + movement[axis] - window.Max[axis];
        bool fits = content.Size()[axis] <= window.Size()[axis];
        if (fits) back[axis] = axis == 0 ? -low : -high;  // at its beginning: left, or top
        else if (low > 0) back[axis] = -low;
        else if (high < 0) back[axis] = -high;
    }
    return back;
}

Vec2 ScrollView::Normalised() const {
    if (!Content) return {0, 1};
    Box window = Window().Local(), content = Content->InParent();
    Vec2 at;
    for (int axis : {0, 1}) {
        float hidden = content.Size()[axis] - window.Size()[axis];
        // Content from -50 to 150 in a window from 0 to 100 hides 100 and stands at 0.5. When
        // nothing is hidden, the axis number itself is the beginning: 0 for left, 1 for top.
        at[axis] = hidden > 0.01f ? (window.Min[axis] - content.Min[axis]) / hidden : float(axis);
    }
    return at;
}
void ScrollView::SetNormalised(int axis, float value) {
    // The comparison with itself turns away NaN, which would otherwise stay in the position.
    if (!Content || !(value == value)) return;
    Box window = Window().Local(), content = Content->InParent();
    float hidden = std::max(0.0f, content.Size()[axis] - window.Size()[axis]);
    float low = hidden > 0  ? window.Min[axis] - hidden * value
                : axis == 0 ? window.Min.x
                            : window.Max.y - content.Size().y;
    Content->Position[axis] += low - content.Min[axis];
    _velocity[axis] = _rest[axis] = 0;
}

// True while the content moves too fast for anybody to aim at a part of it.
bool ScrollView::IsGliding() const {
    constexpr float kFast = 100;  // canvas units a second
    return Length(_velocity) > kFast;
}

void ScrollView::OnDragBegin(const PointerEvent& e) {
    if (!Content) return;
    _dragging = true;
    _velocity = {};
    _grabbed = Window().ToLocal(e.Position - e.Movement);
    _start = _before = Content->Position;
}

void ScrollView::OnDrag(const PointerEvent& e) {
    if (!_dragging || !Content) return;
    Vec2 moved = Window().ToLocal(e.Position) - _grabbed, room = Window().Size();
    for (int axis : {0, 1})
        if (!Moves(axis)) moved[axis] = 0;
    // Counted from the start of the drag and not from the last event, so the resistance does not
    // add up.
    Vec2 step = _start + moved - Content->Position, back = Outside(step);
    for (int axis : {0, 1}) {
        step[axis] += back[axis];
        if (Elastic && back[axis] != 0 && room[axis] > 0) {  // the farther out, the heavier
            float over = std::abs(back[axis]);
            // In a window of 100, content pulled 30 too far stands about 14 outside. However far
            // the finger goes, this stays below the window's size.
            step[axis] -= std::copysign((1 - 1 / (over * 0.55f / room[axis] + 1)) * room[axis], back[axis]);
        }
    }
    Content->Position += step;
    _rest = {};
}

void ScrollView::OnWheel(Vec2 steps) {
    if (!Content) return;
    Vec2 step{Horizontal ? (Vertical ? steps.x : steps.x - steps.y) * WheelStep : 0,
              Vertical ? -steps.y * WheelStep : 0};
    Content->Position += step + Outside(step);
    _velocity = {};
}

void ScrollView::Reveal(const Box& part) {
    if (!Content) return;
    Box window = Window().ScreenBox();
    Vec2 step;
    for (int axis : {0, 1}) {
        if (!Moves(axis)) continue;
        step[axis] = std::max(0.0f, window.Min[axis] - part.Min[axis]);
        if (step[axis] == 0) step[axis] = std::min(0.0f, window.Max[axis] - part.Max[axis]);
    }
    step = step * (1 / ScaleOf(Obj().World()));
    Content->Position += step + Outside(step);
    _velocity = {};
}

void ScrollView::OnLateFrame() {
    if (!Content) return;
    float seconds = Time::RealDelta;
    if (seconds > 0 && _dragging) MeasureSpeed(seconds);
    else if (seconds > 0) {
        Vec2 back = Outside({});
        for (int axis : {0, 1})
            if (Moves(axis)) Glide(axis, back[axis], seconds);
    }
    StandOnPixels();
    Vec2 at = Normalised();
    if (Bar) PlaceBar(at.y);
    if (at != std::exchange(_reported, at)) Changed.Invoke(at);
}

void ScrollView::MeasureSpeed(float seconds) {
    Vec2 now = (Content->Position - _before) * (1 / seconds);
    // A frame of 0.02 s takes over a fifth of the difference, which smooths jerky input; from 0.1
    // s on it takes all.
    _velocity += (now - _velocity) * std::min(1.0f, seconds * 10);
}

void ScrollView::Glide(int axis, float back, float seconds) {
    if (back != 0) {  // outside, for whatever reason
        bool isNear = std::abs(back) < 0.5f;
        // The exponent makes the way back independent of the frame rate: about 70 percent in 0.1
        // s. The last half unit is closed at once, because the curve only approaches its end.
        Content->Position[axis] += Elastic && !isNear ? back * (1 - std::exp(-seconds * 12)) : back;
        _velocity[axis] = 0;
    } else if (_velocity[axis] != 0) {
        _velocity[axis] *= Inertia ? std::pow(SpeedLeft, seconds) : 0;
        if (std::abs(_velocity[axis]) < 1) _velocity[axis] = 0;
        Content->Position[axis] += _velocity[axis] * seconds;
    }
}

void ScrollView::StandOnPixels() {
    // At 2 pixels a unit, 10.3 becomes 10.5 and _rest keeps -0.2. Without it, slow gliding could
    // be rounded away in each frame.
    _before = Content->Position + _rest;
    float pixels = ScaleOf(Obj().World());
    if (pixels > 0)
        Content->Position = {std::round(_before.x * pixels) / pixels,
                             std::round(_before.y * pixels) / pixels};
    _rest = _before - Content->Position;
}

void ScrollView::PlaceBar(float at) {
    float part = std::clamp(Window().Size().y / std::max(Content->Size().y, 1.0f), 0.05f, 1.0f);
    // A window of 100 over content of 400 gives a handle of a quarter, which spans 0.75 to 1 at
    // the top.
    Bar->AnchorMin.y = std::clamp(at, 0.0f, 1.0f) * (1 - part);
    Bar->AnchorMax.y = Bar->AnchorMin.y + part;
}

}  // namespace eng
