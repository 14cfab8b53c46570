/*
 * Turns pointer callbacks into hook calls and remembers which fingers are pressing or dragging. An
 * Up or DragEnd is passed on only for a finger still in its list, so switching the object off ends
 * each gesture once.
 */
#include "engine/ui/input/PointerHooks.h"

namespace eng {

DESCRIBE(PointerHooks) {
    FIELDS(Down, Up, Click, DragBegin, DragEnd, Drag, AtOnce);
}

bool PointerHooks::Take(Fingers& fingers, int finger) {
    return std::erase_if(fingers, [&](auto& held) { return held.first == finger; }) > 0;
}
void PointerHooks::OnPointerDown(const PointerEvent& e) {
    _pressing.emplace_back(e.Finger, e.Position);
    Down.Invoke(e.Position);
}
void PointerHooks::OnPointerUp(const PointerEvent& e) {
    if (Take(_pressing, e.Finger)) Up.Invoke(e.Position);
}
void PointerHooks::OnDragBegin(const PointerEvent& e) {
    _dragging.emplace_back(e.Finger, e.Position);
    DragBegin.Invoke(e.Position);
}
void PointerHooks::OnDrag(const PointerEvent& e) {
    for (auto& [finger, place] : _dragging)
        if (finger == e.Finger) {
            // Stored before the call, so a handler that disables the object gets DragEnd at this
            // place.
            place = e.Position;
            Drag.Invoke(e.Movement);
            return;
        }
}
void PointerHooks::OnDragEnd(const PointerEvent& e) {
    if (Take(_dragging, e.Finger)) DragEnd.Invoke(e.Position);
}
void PointerHooks::OnDisabled() {
    // The list is emptied first, so a late OnPointerUp finds nothing. Up reports where the finger
    // went down.
    for (auto& [finger, place] : std::exchange(_pressing, {})) Up.Invoke(place);
    for (auto& [finger, place] : std::exchange(_dragging, {})) DragEnd.Invoke(place);
}

}  // namespace eng
