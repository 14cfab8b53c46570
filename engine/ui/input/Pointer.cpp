/*
 * Turns finger events, and keys that act as fingers, into calls on the pointer interfaces of scene
 * components. Each frame Pointers::Update lifts abandoned fingers, passes the input events to
 * Handle, refreshes what a resting mouse hovers over, and then lets the captured mouse, keys and
 * menu keys act. Handle finds or creates the FingerState of an id; Press notes in it who may get
 * the later events, and Move and Release deliver them. Key fingers come in through Pointers::Press
 * with a fixed Target and then take the same path. All of this shares gState.
 */
#include "engine/ui/input/Pointer.h"

#include <map>

#include "engine/core/PerRun.h"
#include "engine/ui/Ui.h"
#include "engine/ui/input/CapturedMouse.h"
#include "engine/ui/input/ColliderPointers.h"
#include "engine/ui/input/KeyFinger.h"
#include "engine/ui/input/KeySteps.h"
#include "engine/ui/input/MenuKeys.h"
#include "engine/ui/input/RestingFingers.h"

namespace eng {

namespace {

// Calls every live component of the object that has the interface; a failure is logged and the rest goes on.
template <class T, class... A>
bool Deliver(SceneObject* object, void (T::*handle)(A...), std::type_identity_t<A>... arguments) {
    // Null is allowed, so callers can pass on the result of a search that found nothing.
    if (!object || !object->Active()) return false;
    bool any = false;
    for (Component* component : object->Components())
        if (T* handler = Cast<T>(component); handler && component->IsLive()) {
            // Set before the call, so a handler that fails still counts as one that got the event.
            any = true;
            Guarded(*component, "a pointer event", [&] { (handler->*handle)(arguments...); });
        }
    return any;
}

template <class T>
SceneObject* Nearest(SceneObject* from) {
    for (SceneObject* object = from; object; object = object->Parent())
        for (Component* component : object->Components())
            if (component->IsLive() && Cast<T>(component)) return object;
    return nullptr;
}

// The object that takes a drag. A row that scrolls sideways leaves a vertical drag to the page around it. If
// no object wants the drag, the nearest gets it.
SceneObject* Taker(SceneObject* from, Vec2 way) {
    SceneObject* nearest = Nearest<IDrag>(from);
    for (SceneObject* object = nearest; object; object = Nearest<IDrag>(object->Parent()))
        for (Component* component : object->Components())
            if (IDrag* drag = Cast<IDrag>(component); drag && component->IsLive() && drag->WantsDrag(way))
                return object;
    return nearest;
}

// ---- One finger, from its press to its end
struct FingerState {
    PointerEvent Event;
    Ref<SceneObject> Target;  // the control that a key finger holds
    Vec2 PointerBefore;       // where the mouse lay when a key finger pressed
    Ref<SceneObject> Pressed, Clicked, Dragged;
    std::vector<Ref<SceneObject>> Hovered;  // the object under the finger and all above it
    bool Down = false;
};

struct PointersState {
    // References to entries of a map stay valid when others are added. Handle relies on this,
    // since a handler may press another finger while the first is still in use.
    std::map<int, FingerState> Fingers;
    std::vector<int> Abandoned;
    Ref<SceneObject> Selected, SelectedBefore;
    int NextKeyFinger = kFirstKeyFinger;
};
PerRun<PointersState> gState;

SceneObject* Hit(FingerState& finger) {
    // The key is tested, not the object: a key finger whose control no longer exists then hits
    // nothing, instead of whatever lies at its position.
    if (finger.Target.Key() != 0) return finger.Target.Get();
    if (SceneObject* control = Ui::HitTest(finger.Event.Position)) return control;
    return ColliderPointers::HitTest(finger.Event.Position);
}

void Hover(FingerState& finger, SceneObject* hit) {
    std::vector<Ref<SceneObject>> now;  // from the innermost out
    for (SceneObject* object = hit; object; object = object->Parent()) now.emplace_back(object);
    // The new list is stored before any event goes out, and the loops below walk local lists.
    // Objects in both lists get no event: from one button to its neighbour, the panel around them
    // is neither left nor entered.
    auto before = std::exchange(finger.Hovered, now);
    finger.Event.Over = hit;
    auto isIn = [](const std::vector<Ref<SceneObject>>& all, const Ref<SceneObject>& object) {
        return std::find(all.begin(), all.end(), object) != all.end();
    };
    for (const Ref<SceneObject>& object : before)
        if (object && !isIn(now, object)) Deliver(object.Get(), &IPointerExit::OnPointerExit, finger.Event);
    // Enter events run from the outermost object in, exit events from the innermost out.
    for (size_t i = now.size(); i-- > 0;)
        if (now[i] && !isIn(before, now[i]))
            Deliver(now[i].Get(), &IPointerEnter::OnPointerEnter, finger.Event);
}

bool IsGliding(const SceneObject* object) {
    if (!object) return false;
    for (Component* component : object->Components())
        if (IDrag* drag = Cast<IDrag>(component); drag && drag->IsGliding()) return true;
    return false;
}

void Press(FingerState& finger, SceneObject* hit) {
    finger.Down = true;
    finger.Event.Dragging = false;
    finger.Event.PressPosition = finger.Event.Position;
    finger.Event.Movement = {};
    // A touch may not have hovered before its press, so the enter events go out here, ahead of the
    // down event.
    Hover(finger, hit);
    finger.Dragged = Nearest<IDrag>(hit);
    bool isKey = finger.Target.Key() != 0;
    // Clears the selection, press and click below, but Dragged is already set, so the finger can
    // still stop the list and drag it. A key finger names its control and presses it even in a
    // gliding list.
    if (!isKey && IsGliding(finger.Dragged.Get())) hit = nullptr;
    Pointers::Select(Nearest<ISelect>(hit));
    finger.Clicked = Nearest<IPointerClick>(hit);
    // An object that takes only clicks becomes Pressed too, without a down event. Otherwise Move
    // would take the finger for one that holds nothing.
    finger.Pressed = Nearest<IPointerDown>(hit);
    if (finger.Pressed) Deliver(finger.Pressed.Get(), &IPointerDown::OnPointerDown, finger.Event);
    else finger.Pressed = finger.Clicked;
    Deliver(finger.Dragged.Get(), &IDrag::OnDragPossible, finger.Event);
}

// In the world, fingers that move or that come together mean its camera, not the object under them.
void DropWorldClick(FingerState& finger) {
    if (finger.Clicked && !finger.Clicked->GetComponent<UiRect>()) finger.Clicked = nullptr;
}

// For a finger that is down but holds nothing: when it slides onto an object that takes resting
// fingers, the press starts there, with a new PressPosition.
void TakeResting(FingerState& finger) {
    SceneObject* hit = Hit(finger);
    if (Nearest<ITakesRestingFingers>(hit)) Press(finger, hit);
}

bool DragsAtOnce(const SceneObject& object) {
    bool atOnce = false;
    for (Component* component : object.Components())
        if (IDrag* drag = Cast<IDrag>(component)) atOnce |= drag->DragsAtOnce();
    return atOnce;
}

void BeginDrag(FingerState& finger) {
    PointerEvent& e = finger.Event;
    // The way is measured from the press, not from the last event, so one small jerk at the end
    // doesn't decide who gets the drag.
    finger.Dragged = Taker(finger.Dragged.Get(), e.Position - e.PressPosition);
    if (!finger.Dragged) return;
    e.Dragging = true;
    // When both are the same object, Clicked stays, and lifting the finger over it still clicks
    // after the drag.
    if (finger.Pressed != finger.Dragged) {  // a list takes the finger from its button
        Deliver(finger.Pressed.Get(), &IPointerUp::OnPointerUp, e);
        finger.Pressed = finger.Clicked = nullptr;
    }
    Deliver(finger.Dragged.Get(), &IDrag::OnDragBegin, e);
}

void Move(FingerState& finger, Vec2 to) {
    PointerEvent& e = finger.Event;
    // Only the step since the last event. The way covered before the drag began is in Position -
    // PressPosition.
    e.Movement = to - e.Position;
    e.Position = to;
    Hover(finger, Hit(finger));
    if (!finger.Down) return;
    if (!finger.Pressed && !finger.Dragged) return TakeResting(finger);
    // At 160 dots per inch, 0.075 inches are 12 pixels.
    bool isNear = Length(to - e.PressPosition) < Pointers::DragThreshold * Ui::DotsPerInch;
    if (!isNear) DropWorldClick(finger);
    if (finger.Dragged && !e.Dragging && (!isNear || DragsAtOnce(*finger.Dragged))) BeginDrag(finger);
    if (e.Dragging) Deliver(finger.Dragged.Get(), &IDrag::OnDrag, e);
}

void Release(FingerState& finger, bool click) {
    PointerEvent& e = finger.Event;
    e.Movement = {};
    finger.Down = false;
    // Taken out of the state before the events go out, so handlers find a finger that holds
    // nothing.
    Ref<SceneObject> pressed = std::exchange(finger.Pressed, nullptr),
                     clicked = std::exchange(finger.Clicked, nullptr),
                     dragged = std::exchange(finger.Dragged, nullptr);
    Deliver(pressed.Get(), &IPointerUp::OnPointerUp, e);
    // The hit is tested after OnPointerUp, so a handler that covers or removes the object there
    // prevents the click.
    if (click && clicked && clicked == Ref<SceneObject>(Nearest<IPointerClick>(Hit(finger))))
        Deliver(clicked.Get(), &IPointerClick::OnPointerClick, e);
    // Dragging is cleared only now: OnPointerUp and OnPointerClick can still see that a drag took
    // place, OnDragEnd sees false.
    if (std::exchange(e.Dragging, false)) Deliver(dragged.Get(), &IDrag::OnDragEnd, e);
}

void FingerDown(FingerState& finger, Vec2 at) {
    finger.Event.Position = at;
    SceneObject* hit = Hit(finger);
    Input::SetOverUi(finger.Event.Finger, hit && hit->GetComponentInParent<UiRect>());
    Press(finger, hit);
    auto isDown = [](auto& it) { return it.second.Down; };
    // The new finger is already counted, as Press has set its Down. From the second on, all
    // fingers lose their clicks on world objects, the first one included.
    if (std::ranges::count_if(gState->Fingers, isDown) > 1)
        for (auto& [id, held] : gState->Fingers) DropWorldClick(held);
}

// `isCancelled`: the system took the finger away, which is no click.
void FingerUp(FingerState& finger, Vec2 at, bool isCancelled) {
    const int id = finger.Event.Finger;
    finger.Event.Position = at;
    Release(finger, !isCancelled);
    if (id != kMouseLeft || isCancelled) Hover(finger, nullptr);  // only the mouse keeps hovering
    // The reference is dead after this, so nothing may use the finger any more.
    if (id != kMouseLeft) gState->Fingers.erase(id);
}

void TurnWheel(Vec2 steps) {
    Vec2 at = Input::PointerPosition();
    SceneObject* control = Ui::HitTest(at);
    // A control under the pointer keeps the wheel from the colliders behind it, even if nothing
    // above it takes wheels.
    SceneObject* target = Nearest<IWheel>(control ? control : ColliderPointers::HitTest(at));
    Deliver(target, &IWheel::OnWheel, steps);
}

void Handle(const FingerEvent& event) {
    if (event.Kind == FingerEvent::Wheel) return TurnWheel(event.Position);
    // Creates the state at the first event of an id, so its number must be filled in below.
    FingerState& finger = gState->Fingers[event.Id];
    finger.Event.Finger = event.Id;
    switch (event.Kind) {
        case FingerEvent::Down: return FingerDown(finger, event.Position);
        case FingerEvent::Hover:
        case FingerEvent::Move: return Move(finger, event.Position);
        case FingerEvent::Up: return FingerUp(finger, event.Position, false);
        case FingerEvent::Cancel: return FingerUp(finger, event.Position, true);
        case FingerEvent::Wheel: return;
    }
}

}  // namespace

// ---- The selected object
SceneObject* Pointers::SelectedBefore() {
    return gState->SelectedBefore.Get();
}
void Pointers::Select(SceneObject* object) {
    if (gState->Selected == Ref<SceneObject>(object)) return;
    // Stored before the events, so a handler that selects the same object again ends at the check
    // above instead of looping.
    Ref<SceneObject> before = std::exchange(gState->Selected, object);
    Deliver(before.Get(), &ISelect::OnDeselect);
    Deliver(object, &ISelect::OnSelect);
}

// ---- Fingers that hold one control
int Pointers::NewFinger() {
    return gState->NextKeyFinger--;
}

// Finds a point where a finger could reach the control. There is none below a dialog or in a blocked group.
static bool Reachable(UiRect& rect, Vec2& at) {
    Box box = rect.ScreenBox();
    // A control of 200 by 100 pixels at the origin is tried at (100, 50), (50, 50), (150, 50),
    // (100, 25) and (100, 75), so one with a covered middle can still be reached.
    for (Vec2 part : {Vec2{0.5f, 0.5f}, {0.25f, 0.5f}, {0.75f, 0.5f}, {0.5f, 0.25f}, {0.5f, 0.75f}}) {
        at = box.Min + box.Size() * part;
        // Climbing from the hit makes a label or icon inside the control count as the control.
        for (SceneObject* o = Ui::HitTest(at); o; o = o->Parent())
            if (o == &rect.Obj()) return true;
    }
    return false;
}

bool Pointers::CanReach(SceneObject& control) {
    auto rect = control.GetComponent<UiRect>();
    Vec2 at;
    return rect && Reachable(*rect, at);
}
bool Pointers::Press(SceneObject& control, int finger) {
    auto rect = control.GetComponent<UiRect>();
    Vec2 at;
    // Refuses a finger that is still pressing, so each Press needs its Lift first.
    if (IsPressing(finger) || !rect || !Reachable(*rect, at)) return false;
    FingerState& state = gState->Fingers[finger];
    // Must be set before Handle, which looks for the hit through Target.
    state.Target = &control;
    state.PointerBefore = Input::PointerPosition();
    Input::SetPointerPosition(at);
    Handle({FingerEvent::Down, finger, at});
    return true;
}
bool Pointers::IsPressing(int finger) {
    // A key finger has an entry only from Press to Lift, because FingerUp erases it.
    return gState->Fingers.contains(finger);
}
void Pointers::Drag(int finger, Vec2 by) {
    // The position may leave the control; Hit still returns Target, so the drag goes on.
    if (auto found = gState->Fingers.find(finger); found != gState->Fingers.end())
        Handle({FingerEvent::Move, finger, found->second.Event.Position + by});
}
void Pointers::Lift(int finger, bool clicks) {
    auto found = gState->Fingers.find(finger);
    if (found == gState->Fingers.end()) return;
    // Copied now, because Handle erases the entry.
    Vec2 at = found->second.Event.Position, before = found->second.PointerBefore;
    SceneObject* control = found->second.Target.Get();
    bool isCovered = !control || !CanReach(*control);  // by a page that has opened meanwhile
    Handle({clicks && !isCovered ? FingerEvent::Up : FingerEvent::Cancel, finger, at});
    // The pointer goes back, so that it doesn't choose what a menu now shows there.
    if (!Input::CapturesMouse && Input::PointerPosition() == at) Input::SetPointerPosition(before);
}
void Pointers::Abandon(int finger) {
    // The finger may be pressing nothing; Lift then ignores it.
    gState->Abandoned.push_back(finger);
}

void Pointers::Update(float realDelta) {
    // Taken before any event, as a press may change the selection.
    gState->SelectedBefore = gState->Selected;
    // The list is emptied first, so what handlers abandon during these lifts waits for the next
    // frame.
    for (int finger : std::exchange(gState->Abandoned, {})) Lift(finger, false);
    for (const FingerEvent& e : Input::TakeEvents()) {
        // Another finger may have moved the pointer since.
        if (e.Kind != FingerEvent::Wheel) Input::SetPointerPosition(e.Position);
        Handle(e);
    }
    // A mouse that is held down is left out: Move updates what it hovers over. Capturing the mouse
    // sends exit events to whatever it was over.
    if (auto mouse = gState->Fingers.find(kMouseLeft); mouse != gState->Fingers.end() && !mouse->second.Down)
        // What lies under a resting mouse may have changed.
        Hover(mouse->second, Input::CapturesMouse ? nullptr : Hit(mouse->second));
    CapturedMouse::UpdateAll();
    KeyFinger::UpdateAll(realDelta);
    KeySteps::UpdateAll();
    // Must follow KeyFinger::UpdateAll, which renews the taken keys that IsNamed reads. Run
    // earlier, it would go by those of the last frame.
    UpdateMenuKeys(realDelta);
}

// Touches no finger and not the stored selection: Kinds::Select calls OnSelect but leaves Selected
// as it is. The positions in the event keep their defaults.
bool Pointers::Send(SceneObject& object, Kinds kind) {
    PointerEvent e;
    e.Finger = kMadeByCode;
    e.Over = &object;
    switch (kind) {
        case Kinds::Down: return Deliver(&object, &IPointerDown::OnPointerDown, e);
        case Kinds::Up: return Deliver(&object, &IPointerUp::OnPointerUp, e);
        case Kinds::Click: return Deliver(&object, &IPointerClick::OnPointerClick, e);
        case Kinds::Select: return Deliver(&object, &ISelect::OnSelect);
    }
    return false;
}

}  // namespace eng
