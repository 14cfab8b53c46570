/*
 * Turns presses, held fire and aiming into the events of a touch screen, a mouse or a gamepad.
 * Press puts a finger or key down, and the next Act releases it, so both share _isPressing. A
 * gamepad may first have to travel: Press then keeps the control in _wanted, and Act releases one
 * direction button on one call and presses the next on another, until the pointer is over the
 * control and "Pad A" can be pressed.
 */
#include "tests/levels/Hands.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "engine/core/time/Clock.h"
#include "engine/input/Input.h"
#include "engine/ui/Ui.h"
#include "engine/ui/UiRect.h"
#include "engine/ui/input/KeyFinger.h"

static constexpr int kThumb = 0, kFinger = 1;
static constexpr float kStickSpeed = 900;  // pixels per second, fully tilted
static constexpr size_t kMostSteps = 40;   // that a gamepad may need to any control

static Box BoxOf(const SceneObject& control) {
    return control.GetComponent<UiRect>()->ScreenBox();
}

void Hands::Act() {
    if (std::exchange(_isPressing, false)) {
        // A name in _key means that a key is down. It is emptied here, or the next finger press
        // would be released as that key.
        if (!_key.empty()) Input::Key(std::exchange(_key, ""), false);
        else Input::FingerUp(_device == Mouse ? kMouseLeft : kThumb, _thumb);
    } else if (_wanted) {
        Press(*_wanted);
    }
}

// ---- Controls
void Hands::Press(SceneObject& control) {
    if (_isPressing) return;
    // The counts belong to the way to one control. Act's repeated calls for the same control keep
    // them.
    if (_wanted != Ref<SceneObject>(&control)) _visits.clear();
    _wanted = nullptr;
    std::string key = KeyOf(control);
    if (!key.empty()) return PressKey(key);
    if (_device == Gamepad) {
        if (BoxOf(control).Contains(Input::PointerPosition())) return PressKey("Pad A");
        _wanted = &control;
        return PointWithGamepad(BoxOf(control));
    }
    _isPressing = true;
    _thumb = BoxOf(control).Centre();
    if (_device == Mouse) Input::Hover(_thumb);
    Input::FingerDown(_device == Mouse ? kMouseLeft : kThumb, _thumb);
}

// In a fight each control shows the key that stands for it.
std::string Hands::KeyOf(const SceneObject& control) const {
    auto keys = control.GetComponent<KeyFinger>();
    if (_device == Touch || !Input::CapturesMouse || !keys) return "";
    for (const std::string& key : keys->Keys)
        if (key.starts_with("Pad ") == (_device == Gamepad)) return key;
    return "";
}

void Hands::PressKey(const std::string& name) {
    _isPressing = true;
    Input::Key(_key = name, true);
}

// Steps toward the control. Where he has been before, he tries another direction.
void Hands::PointWithGamepad(const Box& control) {
    Vec2 from = Input::PointerPosition(), way = control.Centre() - from;
    std::vector<std::pair<float, const char*>> keys{
        {way.x, "Pad Right"}, {-way.x, "Pad Left"}, {way.y, "Pad Up"}, {-way.y, "Pad Down"}};
    std::ranges::sort(keys, std::greater());
    // With way = (30, -80) the order is Down, Right, Left, Up. The first visit to this pixel takes
    // Down, the second Right, and the fifth Down again.
    PressKey(keys[_visits[{int(from.x), int(from.y)}]++ % keys.size()].second);
    size_t steps = 0;
    for (const auto& [place, visits] : _visits) steps += visits;
    if (steps < kMostSteps) return;
    ADD_FAILURE() << _wanted->Path() << " can't be reached";
    _wanted = nullptr;
}

// Only a touch that begins reads control, so it may be null otherwise.
void Hands::HoldFire(bool holds, const SceneObject* control) {
    if (_device == Mouse) return Input::Key("Mouse Left", holds);
    if (_device == Gamepad) return Input::Key("Pad Right Trigger", holds);
    if (holds) Input::FingerDown(kThumb, _thumb = BoxOf(*control).Centre());
    else Input::FingerUp(kThumb, _thumb);
}

// ---- The crosshair
void Hands::BeginAim(Vec2 place) {
    _finger = place;
    if (_device == Touch) Input::FingerDown(kFinger, _finger);
}

bool Hands::MoveAim(Vec2 by) {
    if (_device == Mouse) {
        Input::MoveMouse(by);
    } else if (_device == Gamepad) {
        // In a frame of 0.02 s a full tilt counts as 18 pixels, so 9 pixels need a tilt of 0.5.
        // Longer ways are cut to a length of 1.
        Vec2 tilt = by * (1 / (kStickSpeed * std::max(Time::RealDelta, 0.001f)));
        Input::Stick(1, tilt * (1 / std::max(Length(tilt), 1.f)));
    } else {
        _finger += by;
        if (!Box{Ui::Screen * 0.05f, Ui::Screen * 0.95f}.Contains(_finger)) return false;
        Input::FingerMove(kFinger, _finger);
    }
    return true;
}

void Hands::LiftAim() {
    if (_device == Touch) Input::FingerUp(kFinger, _finger);
    if (_device == Gamepad) Input::Stick(1, {});
}
