/*
 * Lets keys and a stick press, drag and lift the control they sit on, each component with a finger
 * id of its own. Once a frame UpdateAll clears the taken keys and runs Update on each live
 * component, which drives its finger through Pointers.
 */
#include "engine/ui/input/KeyFinger.h"

#include "engine/core/World.h"
#include "engine/input/Input.h"
#include "engine/ui/input/MenuKeys.h"
#include "engine/ui/input/Pointer.h"

namespace eng {

DESCRIBE(KeyFinger) {
    FIELDS(Keys, Stick, StickSpeed, AlsoHeld);
}

struct KeyFingers {
    std::vector<KeyFinger*> All;
    std::vector<std::string> Taken;  // keys that pressed a control in this frame
};
static PerRun<KeyFingers> gKeys;

void KeyFinger::OnEnabled() {
    if (_finger == 0) _finger = Pointers::NewFinger();
    gKeys->All.push_back(this);
}
void KeyFinger::OnDisabled() {
    std::erase(gKeys->All, this);
    Pointers::Abandon(_finger);
    _stickHeld = false;
}

void KeyFinger::UpdateAll(float realDelta) {
    gKeys->Taken.clear();
    static std::vector<KeyFinger*> all;
    all = gKeys->All;  // a copy: events may enable or disable controls
    for (KeyFinger* key : all)
        if (key->IsLive()) key->Update(realDelta);
}

bool KeyFinger::IsNamed(const std::string& name) {
    auto& taken = gKeys->Taken;
    // Asked first, because the press may have disabled its control, which is then missing from the
    // list below.
    if (std::find(taken.begin(), taken.end(), name) != taken.end()) return true;
    if (IsForChosen(name)) return false;
    auto& all = gKeys->All;
    return std::any_of(all.begin(), all.end(), [&](const KeyFinger* key) {
        return std::find(key->Keys.begin(), key->Keys.end(), name) != key->Keys.end() &&
               Pointers::CanReach(key->Obj());
    });
}

void KeyFinger::Update(float realDelta) {
    bool held = std::any_of(Keys.begin(), Keys.end(), Input::IsHeld);
    bool pressed = (AnyWentDown(Keys) || (AlsoHeld && held)) && !Input::WantsText;  // else keys type letters
    bool lifted = std::any_of(Keys.begin(), Keys.end(), Input::WentUp);
    Vec2 tilt = Stick >= 0 ? Input::StickValue(Stick % 2) : Vec2{};
    bool tilted = tilt != Vec2{};
    // The stick presses only in the frame in which its tilt begins; held over, it doesn't press
    // again.
    if (!std::exchange(_stickHeld, tilted) && tilted) pressed = true;

    if (pressed && Pointers::Press(Obj(), _finger))
        std::copy_if(Keys.begin(), Keys.end(), std::back_inserter(gKeys->Taken), Input::WentDown);
    if (!Pointers::IsPressing(_finger)) return;
    // Full tilt at 900 units, a scale of 2 and a frame of 1/60 second drag by 30 pixels.
    if (tilted) Pointers::Drag(_finger, tilt * (StickSpeed * ScaleOf(Obj().World()) * realDelta));
    // Without a key that went up, as when only a stick is let go, the finger is cancelled and
    // nothing is clicked.
    if (!held && !tilted) Pointers::Lift(_finger, lifted);
}

}  // namespace eng
