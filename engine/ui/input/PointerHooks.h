// Pointer events for the scene text and for code that appends to them.
#pragma once
#include "engine/core/events/Hook.h"
#include "engine/ui/input/Pointer.h"

namespace eng {

// Each Down is followed by an Up and each DragBegin by a DragEnd, also when the object is switched off under
// the finger.
class PointerHooks : public Component,
                     public IPointerDown,
                     public IPointerUp,
                     public IPointerClick,
                     public IDrag {
    COMPONENT(PointerHooks, Component)
public:
    Hook<Vec2> Down, Up, Click, DragBegin, DragEnd;  // position
    Hook<Vec2> Drag;                                 // movement
    bool AtOnce = false;
    bool DragsAtOnce() const override { return AtOnce; }
    void OnPointerDown(const PointerEvent& e) override;
    void OnPointerUp(const PointerEvent& e) override;
    void OnPointerClick(const PointerEvent& e) override { Click.Invoke(e.Position); }
    void OnDragBegin(const PointerEvent& e) override;
    void OnDrag(const PointerEvent& e) override;
    void OnDragEnd(const PointerEvent& e) override;
    void OnDisabled() override;

private:
    using Fingers = std::vector<std::pair<int, Vec2>>;  // with their last places
    static bool Take(Fingers&, int finger);
    Fingers _pressing, _dragging;
};

}  // namespace eng
