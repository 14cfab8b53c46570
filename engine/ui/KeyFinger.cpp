/*
 * Lets keys, a stick and a captured mouse press controls as fingers do, through Pointers.
 * Components enter the lists of gControls when enabled and leave them when disabled, with their
 * finger abandoned. The UpdateAll methods walk copies of these lists and turn the frame's input
 * into Press, Drag and Lift. KeyFinger also notes the keys that pressed something, so that IsNamed
 * can tell others of them.
 */
#include "engine/ui/KeyFinger.h"

#include "engine/ui/Control.h"
#include "engine/ui/MenuKeys.h"
#include "engine/ui/Ui.h"

namespace eng {

DESCRIBE(KeyFinger) {
    FIELDS(Keys, Stick, StickSpeed, AlsoHeld);
}
DESCRIBE(CapturedMouse) {
    FIELDS(Zone, Speed);
}
DESCRIBE(KeySteps) {
    FIELDS(Row, Next, Previous);
}

namespace {

struct KeyControls {
    std::vector<KeyFinger*> Fingers;
    std::vector<std::string> Taken;    // keys that pressed one of them in this frame
    std::vector<CapturedMouse*> Mice;  // in the order in which they were enabled
    std::vector<KeySteps*> Steps;
};
PerRun<KeyControls> gControls;

template <class T>
void Begin(std::vector<T*>& all, T& control, int& finger) {
    // 0 means none yet. The finger is kept when the component is disabled and used again later.
    if (finger == 0) finger = Pointers::NewFinger();
    all.push_back(&control);
}
template <class T>
void End(std::vector<T*>& all, T& control, int finger) {
    std::erase(all, &control);
    Pointers::Abandon(finger);
}

bool AnyWentDown(const std::vector<std::string>& keys) {
    return std::any_of(keys.begin(), keys.end(),
                       [](const std::string& key) { return Input::WentDown(key) && !IsForChosen(key); });
}

}  // namespace

// ---- Keys
void KeyFinger::OnEnabled() {
    Begin(gControls->Fingers, *this, _finger);
}
void KeyFinger::OnDisabled() {
    End(gControls->Fingers, *this, _finger);
    _stickHeld = false;
}

void KeyFinger::UpdateAll(float realDelta) {
    gControls->Taken.clear();
    static std::vector<KeyFinger*> all;
    all = gControls->Fingers;  // a copy: events may switch controls
    for (KeyFinger* key : all)
        if (key->IsLive()) key->Update(realDelta);
}

bool KeyFinger::IsNamed(const std::string& name) {
    auto& taken = gControls->Taken;
    // This comes first, because the press may have switched off the control that names the key.
    if (std::find(taken.begin(), taken.end(), name) != taken.end()) return true;
    if (IsForChosen(name)) return false;
    auto& all = gControls->Fingers;
    return std::any_of(all.begin(), all.end(), [&](const KeyFinger* key) {
        return std::find(key->Keys.begin(), key->Keys.end(), name) != key->Keys.end() &&
               Pointers::CanReach(key->Obj());
    });
}

void KeyFinger::Update(float realDelta) {
    bool held = std::any_of(Keys.begin(), Keys.end(), Input::IsHeld);
    bool pressed = (AnyWentDown(Keys) || (AlsoHeld && held)) && !Input::WantsText;  // else keys are letters
    bool lifted = std::any_of(Keys.begin(), Keys.end(), Input::WentUp);
    Vec2 tilt = Stick >= 0 ? Input::StickValue(Stick % 2) : Vec2{};
    bool tilted = tilt != Vec2{};
    // The exchange runs in each update, so only the first frame of a tilt presses.
    if (!std::exchange(_stickHeld, tilted) && tilted) pressed = true;

    if (pressed && Pointers::Press(Obj(), _finger))
        std::copy_if(Keys.begin(), Keys.end(), std::back_inserter(gControls->Taken), Input::WentDown);
    if (!Pointers::IsPressing(_finger)) return;
    // With a StickSpeed of 300, a scale of 2 and 0.02 seconds, a tilt of 1 drags by 12.
    if (tilted) Pointers::Drag(_finger, tilt * (StickSpeed * ScaleOf(Obj().World()) * realDelta));
    // Keys and stick share one finger, so it is lifted only when both are at rest.
    if (!held && !tilted) Pointers::Lift(_finger, lifted);
}

// ---- The mouse
void CapturedMouse::OnEnabled() {
    Begin(gControls->Mice, *this, _finger);
}
void CapturedMouse::OnDisabled() {
    End(gControls->Mice, *this, _finger);
}

bool CapturedMouse::IsCovered() const {
    SceneObject* hit = Ui::HitTest(Ui::Screen * 0.5f);
    // A hit on this object or on one below it does not cover it, nor does hitting nothing.
    for (SceneObject* above = hit; above; above = above->Parent())
        if (above == &Obj()) return false;
    return hit;
}

void CapturedMouse::UpdateAll() {
    auto& mice = *gControls;
    CapturedMouse* last = mice.Mice.empty() ? nullptr : mice.Mice.back();
    // Only the one enabled last may have the mouse; the loop lifts the fingers of the others.
    Input::CapturesMouse = last && !last->IsCovered();
    static std::vector<CapturedMouse*> all;
    all = mice.Mice;  // a copy: events may switch them
    for (CapturedMouse* mouse : all) {
        int finger = mouse->_finger;
        SceneObject* zone = mouse->Zone ? &mouse->Zone->Obj() : nullptr;
        if (mouse != last || !Input::CapturesMouse || !zone || !zone->Active()) {
            Pointers::Lift(finger, false);
            continue;
        }
        Pointers::Press(*zone, finger);
        if (Vec2 way = Input::MouseMovement(); way != Vec2{}) Pointers::Drag(finger, way * mouse->Speed);
    }
}

// ---- Steps
void KeySteps::OnCreated() {
    // A click by other means moves the place too, so that the keys go on from there.
    for (size_t i = 0; i < Row.size(); ++i)
        if (Row[i]) Row[i]->Click.Add(this, [this, i] { _last = int(i); });
}
void KeySteps::OnEnabled() {
    Begin(gControls->Steps, *this, _finger);
}
void KeySteps::OnDisabled() {
    End(gControls->Steps, *this, _finger);
}

void KeySteps::UpdateAll() {
    static std::vector<KeySteps*> all;
    all = gControls->Steps;
    for (KeySteps* steps : all)
        if (steps->IsLive() && !Input::WantsText) {
            if (AnyWentDown(steps->Next)) steps->Step(1);
            if (AnyWentDown(steps->Previous)) steps->Step(-1);
        }
}

void KeySteps::BeginAt(const SceneObject& control) {
    for (size_t i = 0; i < Row.size(); ++i)
        if (Row[i] && &Row[i]->Obj() == &control) _last = int(i);
}

void KeySteps::Step(int way) {
    int count = int(Row.size());
    // Ends before count, so the control it stands on is not pressed again, and a row of one does
    // nothing.
    for (int i = 1; i < count; ++i) {
        // count * i keeps the sum from going negative: in a row of 4, one step back from 0 gives
        // (0 - 1 + 4) % 4 = 3.
        const Ref<Button>& next = Row[size_t((_last + way * i + count * i) % count)];
        if (!next || !next->IsUsable() || !Pointers::Press(next->Obj(), _finger)) continue;
        // _last is not set here; the Click handler from OnCreated does that.
        return Pointers::Lift(_finger, true);
    }
}

}  // namespace eng
