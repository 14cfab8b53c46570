#include "engine/ui/input/Pointer.h"

#include <map>

#include "engine/core/PerRun.h"
#include "engine/core/log/Log.h"
#include "engine/ui/Ui.h"
#include "engine/ui/input/CapturedMouse.h"
#include "engine/ui/input/ColliderPointers.h"
#include "engine/ui/input/KeyFinger.h"
#include "engine/ui/input/KeySteps.h"
#include "engine/ui/input/MenuKeys.h"

namespace eng {

namespace {

// Calls every live component of the object that has the interface; a failure is logged and the rest goes on.
template <class T, class F>
bool Deliver(SceneObject* object, F call) {
    if (!object || !object->Active()) return false;
    bool any = false;
    for (Component* c : object->Components())
        if (T* handler = Cast<T>(c); handler && c->IsLive()) {
            any = true;
            try {
                call(*handler);
            } catch (const std::exception& error) {
                LogError(*c, "a pointer event failed: {0}", error.what());
            }
        }
    return any;
}

template <class T>
SceneObject* Nearest(SceneObject* from) {
    for (SceneObject* o = from; o; o = o->Parent())
        for (Component* c : o->Components())
            if (c->IsLive() && Cast<T>(c)) return o;
    return nullptr;
}

// A row that moves sideways leaves a drag up or down to the page that holds it. If nobody wants it, the
// nearest gets it.
SceneObject* Taker(SceneObject* from, Vec2 way) {
    for (SceneObject* o = Nearest<IDrag>(from); o; o = Nearest<IDrag>(o->Parent()))
        for (Component* c : o->Components())
            if (IDrag* d = Cast<IDrag>(c); d && c->IsLive() && d->WantsDrag(way)) return o;
    return Nearest<IDrag>(from);
}

// ---- One finger, from its press to its end
struct FingerState {
    PointerEvent Event;
    Ref<SceneObject> Target;  // of a key finger
    Ref<SceneObject> Pressed, Clicked, Dragged;
    std::vector<Ref<SceneObject>> Hovered;  // the object under the finger and all above it
    bool Down = false;
};

struct PointersState {
    std::map<int, FingerState> Fingers;
    std::vector<int> Abandoned;
    Ref<SceneObject> Selected, SelectedBefore;
    int NextKeyFinger = kFirstKeyFinger;
};
PerRun<PointersState> gState;

SceneObject* Hit(FingerState& s) {
    if (s.Target.Key() != 0) return s.Target.Get();
    if (SceneObject* control = Ui::HitTest(s.Event.Position)) return control;
    return ColliderPointers::HitTest(s.Event.Position);
}

void Hover(FingerState& s, SceneObject* hit) {
    std::vector<Ref<SceneObject>> now;
    for (SceneObject* o = hit; o; o = o->Parent()) now.emplace_back(o);
    auto before = std::exchange(s.Hovered, now);
    s.Event.Over = hit;
    auto in = [](const std::vector<Ref<SceneObject>>& all, const Ref<SceneObject>& x) {
        return std::find(all.begin(), all.end(), x) != all.end();
    };
    for (auto& o : before)  // from the innermost out
        if (o && !in(now, o)) Deliver<IPointerExit>(o.Get(), [&](auto& h) { h.OnPointerExit(s.Event); });
    for (size_t i = now.size(); i-- > 0;)
        if (now[i] && !in(before, now[i]))
            Deliver<IPointerEnter>(now[i].Get(), [&](auto& h) { h.OnPointerEnter(s.Event); });
}

void Press(FingerState& s, SceneObject* hit) {
    s.Down = true;
    s.Event.Dragging = false;
    s.Event.PressPosition = s.Event.Position;
    s.Event.Movement = {};
    Hover(s, hit);
    Pointers::Select(Nearest<ISelect>(hit));
    s.Clicked = Nearest<IPointerClick>(hit);
    s.Dragged = Nearest<IDrag>(hit);
    s.Pressed = Nearest<IPointerDown>(hit);
    if (s.Pressed) Deliver<IPointerDown>(s.Pressed.Get(), [&](auto& h) { h.OnPointerDown(s.Event); });
    else s.Pressed = s.Clicked;
    Deliver<IDrag>(s.Dragged.Get(), [&](auto& h) { h.OnDragPossible(s.Event); });
}

void Move(FingerState& s, Vec2 to) {
    PointerEvent& e = s.Event;
    e.Movement = to - e.Position;
    e.Position = to;
    Hover(s, Hit(s));
    if (!s.Down || !s.Dragged) return;
    if (!e.Dragging) {
        bool atOnce = false;
        for (Component* c : s.Dragged->Components())
            if (IDrag* d = Cast<IDrag>(c)) atOnce |= d->DragsAtOnce();
        if (!atOnce && Length(to - e.PressPosition) < Pointers::DragThreshold * Ui::DotsPerInch) return;
        s.Dragged = Taker(s.Dragged.Get(), to - e.PressPosition);
        if (!s.Dragged) return;
        e.Dragging = true;
        if (s.Pressed != s.Dragged) {  // a list takes the finger from its button
            Deliver<IPointerUp>(s.Pressed.Get(), [&](auto& h) { h.OnPointerUp(e); });
            s.Pressed = s.Clicked = nullptr;
        }
        Deliver<IDrag>(s.Dragged.Get(), [&](auto& h) { h.OnDragBegin(e); });
    }
    Deliver<IDrag>(s.Dragged.Get(), [&](auto& h) { h.OnDrag(e); });
}

void Release(FingerState& s, SceneObject* hit, bool click) {
    PointerEvent& e = s.Event;
    e.Movement = {};
    s.Down = false;
    Ref<SceneObject> pressed = std::exchange(s.Pressed, nullptr), clicked = std::exchange(s.Clicked, nullptr),
                     dragged = std::exchange(s.Dragged, nullptr);
    Deliver<IPointerUp>(pressed.Get(), [&](auto& h) { h.OnPointerUp(e); });
    if (click && clicked && clicked == Ref<SceneObject>(Nearest<IPointerClick>(hit)))
        Deliver<IPointerClick>(clicked.Get(), [&](auto& h) { h.OnPointerClick(e); });
    if (std::exchange(e.Dragging, false)) Deliver<IDrag>(dragged.Get(), [&](auto& h) { h.OnDragEnd(e); });
}

void Handle(const FingerEvent& event) {
    if (event.Kind == FingerEvent::Wheel) {
        Vec2 at = Input::PointerPosition();
        SceneObject* control = Ui::HitTest(at);
        SceneObject* target = Nearest<IWheel>(control ? control : ColliderPointers::HitTest(at));
        Deliver<IWheel>(target, [&](auto& h) { h.OnWheel(event.Position); });
        return;
    }
    FingerState& s = gState->Fingers[event.Id];
    s.Event.Finger = event.Id;
    switch (event.Kind) {
        case FingerEvent::Down: {
            s.Event.Position = event.Position;
            SceneObject* hit = Hit(s);
            Input::SetOverUi(event.Id, hit && hit->GetComponentInParent<UiRect>());
            Press(s, hit);
            break;
        }
        case FingerEvent::Hover:
        case FingerEvent::Move: Move(s, event.Position); break;
        case FingerEvent::Up:
        case FingerEvent::Cancel: {
            bool lifted = event.Kind == FingerEvent::Up;
            s.Event.Position = event.Position;
            Release(s, Hit(s), lifted);
            if (event.Id != kMouseLeft || !lifted) Hover(s, nullptr);  // only a mouse stays where it is
            if (event.Id != kMouseLeft) gState->Fingers.erase(event.Id);
            break;
        }
        default: break;
    }
}

}  // namespace

// ---- The selected object
SceneObject* Pointers::Selected() {
    return gState->Selected.Get();
}
SceneObject* Pointers::SelectedBefore() {
    return gState->SelectedBefore.Get();
}
void Pointers::Select(SceneObject* object) {
    if (gState->Selected == Ref<SceneObject>(object)) return;
    Ref<SceneObject> before = std::exchange(gState->Selected, object);
    Deliver<ISelect>(before.Get(), [](auto& h) { h.OnDeselect(); });
    Deliver<ISelect>(object, [](auto& h) { h.OnSelect(); });
}

// ---- Fingers that hold one control
int Pointers::NewFinger() {
    return gState->NextKeyFinger--;
}

// Only where a finger could reach the control: not below a dialog, not in a blocked group.
static bool Reachable(UiRect& rect, Vec2& at) {
    Box box = rect.ScreenBox();
    for (Vec2 part : {Vec2{0.5f, 0.5f}, {0.25f, 0.5f}, {0.75f, 0.5f}, {0.5f, 0.25f}, {0.5f, 0.75f}}) {
        at = box.Min + box.Size() * part;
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
    if (IsPressing(finger) || !rect || !Reachable(*rect, at)) return false;
    gState->Fingers[finger].Target = &control;
    Input::SetPointerPosition(at);
    Handle({FingerEvent::Down, finger, at});
    return true;
}
bool Pointers::IsPressing(int finger) {
    return gState->Fingers.contains(finger);
}
void Pointers::Drag(int finger, Vec2 by) {
    if (auto found = gState->Fingers.find(finger); found != gState->Fingers.end())
        Handle({FingerEvent::Move, finger, found->second.Event.Position + by});
}
void Pointers::Lift(int finger, bool clicks) {
    if (auto found = gState->Fingers.find(finger); found != gState->Fingers.end())
        Handle({clicks ? FingerEvent::Up : FingerEvent::Cancel, finger, found->second.Event.Position});
}
void Pointers::Abandon(int finger) {
    gState->Abandoned.push_back(finger);
}

void Pointers::Update(float realDelta) {
    gState->SelectedBefore = gState->Selected;
    for (int finger : std::exchange(gState->Abandoned, {})) Lift(finger, false);
    for (const FingerEvent& e : Input::TakeEvents()) {
        // Another finger may have moved since.
        if (e.Kind != FingerEvent::Wheel) Input::SetPointerPosition(e.Position);
        Handle(e);
    }
    if (auto mouse = gState->Fingers.find(kMouseLeft); mouse != gState->Fingers.end() && !mouse->second.Down)
        // What lies under a resting mouse may have changed.
        Hover(mouse->second, Input::CapturesMouse ? nullptr : Hit(mouse->second));
    CapturedMouse::UpdateAll();
    KeyFinger::UpdateAll(realDelta);
    KeySteps::UpdateAll();
    UpdateMenuKeys(realDelta);
}

bool Pointers::Send(SceneObject& object, Kinds kind) {
    PointerEvent e;
    e.Finger = kMadeByCode;
    e.Over = &object;
    switch (kind) {
        case Kinds::Down: return Deliver<IPointerDown>(&object, [&](auto& h) { h.OnPointerDown(e); });
        case Kinds::Up: return Deliver<IPointerUp>(&object, [&](auto& h) { h.OnPointerUp(e); });
        case Kinds::Click: return Deliver<IPointerClick>(&object, [&](auto& h) { h.OnPointerClick(e); });
        case Kinds::Select: return Deliver<ISelect>(&object, [&](auto& h) { h.OnSelect(); });
    }
    return false;
}

}  // namespace eng
