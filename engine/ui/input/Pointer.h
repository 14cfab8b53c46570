// Pointer events. A component takes part by implementing the interfaces it wants; an event goes to the
// nearest object, from the one that was hit upward, that has a component for it.
#pragma once
#include "engine/core/World.h"
#include "engine/input/Input.h"

namespace eng {

struct PointerEvent {
    int Finger = 0;  // see FingerIds
    Vec2 Position;   // screen pixels
    Vec2 Movement;   // since the last event
    Vec2 PressPosition;
    bool Dragging = false;
    Ref<SceneObject> Over;  // what lies under the finger now
    // Controls ignore all other fingers.
    bool IsMain() const { return Finger != kMouseRight && Finger != kMouseMiddle; }
};

struct IPointerEnter {
    virtual ~IPointerEnter() = default;
    virtual void OnPointerEnter(const PointerEvent&) = 0;
};
struct IPointerExit {
    virtual ~IPointerExit() = default;
    virtual void OnPointerExit(const PointerEvent&) = 0;
};
struct IPointerDown {
    virtual ~IPointerDown() = default;
    virtual void OnPointerDown(const PointerEvent&) = 0;
};
// Sent to the object that was pressed, wherever the finger is lifted, and also when another object takes the
// finger over for a drag. Not sent when the pressed object was switched off meanwhile: handle OnDisabled too.
struct IPointerUp {
    virtual ~IPointerUp() = default;
    virtual void OnPointerUp(const PointerEvent&) = 0;
};
// Sent after OnPointerUp when the finger is still over the object and has not been taken over.
struct IPointerClick {
    virtual ~IPointerClick() = default;
    virtual void OnPointerClick(const PointerEvent&) = 0;
};
struct IDrag {
    virtual ~IDrag() = default;
    virtual bool DragsAtOnce() const { return false; }           // true: drags start without DragThreshold
    virtual bool WantsDrag(Vec2 /*way*/) const { return true; }  // false: the next object above is asked
    virtual bool IsGliding() const { return false; }     // a finger then stops it and presses nothing on it
    virtual void OnDragPossible(const PointerEvent&) {}  // the finger is down here or on something within
    virtual void OnDragBegin(const PointerEvent&) {}
    virtual void OnDrag(const PointerEvent&) = 0;
    virtual void OnDragEnd(const PointerEvent&) {}
};
struct IWheel {
    virtual ~IWheel() = default;
    virtual void OnWheel(Vec2 steps) = 0;
};
struct ISelect {
    virtual ~ISelect() = default;
    virtual void OnSelect() = 0;
    virtual void OnDeselect() = 0;
};

// Delivers what fingers, keys and sticks do to the interface.
class Pointers {
public:
    // Handles the events since the last call. Called once a frame, before anything else.
    static void Update(float realDelta);
    static SceneObject* SelectedBefore();  // before the events of this frame
    static void Select(SceneObject*);
    static inline float DragThreshold = 0.075f;  // inches

    // Sends an event to this object only, not to those above. False when the object has no component for it.
    enum class Kinds { Down, Up, Click, Select };
    static bool Send(SceneObject&, Kinds);

    // ---- Fingers that keys, sticks and a captured mouse hold on one control
    static int NewFinger();
    static bool CanReach(SceneObject& control);           // nothing covers or blocks it
    static bool Press(SceneObject& control, int finger);  // false where a real finger could not reach it
    static bool IsPressing(int finger);
    static void Drag(int finger, Vec2 by);
    static void Lift(int finger, bool clicks);
    static void Abandon(int finger);  // lifts it with the next events, so its own events may call this
};

}  // namespace eng
