#pragma once
#include "engine/core/events/Hook.h"
#include "engine/ui/UiRect.h"
#include "engine/ui/input/Pointer.h"

namespace eng {

// Moves its content by drags and the wheel. Its own rectangle is the window; give it a Mask and a graphic to
// hit. Runs on real time, so it works while the game is paused.
class ScrollView : public Component, public IDrag, public IWheel {
    COMPONENT(ScrollView, Component)
public:
    Ref<UiRect> Content;  // a direct child
    bool Horizontal = false, Vertical = true;
    bool Inertia = true, Elastic = true;
    float SpeedLeft = 0.135f;  // part of the speed that is left after a second
    float WheelStep = 60;      // canvas units
    Ref<UiRect> Bar;           // a handle whose vertical anchors show the position in its parent
    Hook<Vec2> Changed;        // the normalised position

    // 0 is the left or lower end and 1 the right or upper one. Content that fits stands at its beginning.
    Vec2 Normalised() const;
    void SetNormalised(int axis, float);
    void Reveal(const Box& part);  // scrolls until this part of the screen lies in the window
    void StopMoving() { _velocity = {}; }
    Vec2 Velocity() const { return _velocity; }

    bool WantsDrag(Vec2 way) const override {
        return std::abs(way.x) > std::abs(way.y) ? Horizontal : Vertical;
    }
    bool IsGliding() const override;
    void OnDragPossible(const PointerEvent&) override { StopMoving(); }
    void OnDragBegin(const PointerEvent&) override;
    void OnDrag(const PointerEvent&) override;
    void OnDragEnd(const PointerEvent&) override { _dragging = false; }
    void OnWheel(Vec2 steps) override;
    void OnDisabled() override {
        _dragging = false;
        StopMoving();
    }
    void OnLateFrame() override;

private:
    UiRect& Window() const { return *Obj().GetComponent<UiRect>().Get(); }
    bool Moves(int axis) const { return axis == 0 ? Horizontal : Vertical; }
    Vec2 Outside(Vec2 movement) const;  // after moving, how far content must go back to cover the window
    void MeasureSpeed(float seconds);
    void Glide(int axis, float back, float seconds);
    void StandOnPixels();
    void PlaceBar(float at);

    bool _dragging = false;
    Vec2 _grabbed, _start, _before, _velocity, _reported{-1, -1};
    Vec2 _rest;  // the fraction of a pixel that is kept back, so that all content moves by whole pixels
};

}  // namespace eng
