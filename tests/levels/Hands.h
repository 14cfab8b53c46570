// What a simulated player holds: a phone, a mouse with a keyboard, or a gamepad. Presses and drags take the
// same way as the system's events. Call Act once before each frame.
#pragma once
#include <map>
#include <string>

#include "engine/core/World.h"
#include "engine/ui/UiTypes.h"

enum Devices { Touch, Mouse, Gamepad };

class Hands {
public:
    explicit Hands(Devices device) : _device(device) {}

    void Act();  // releases what was pressed; a gamepad takes a step to the wanted control
    void Press(SceneObject& control);
    bool IsBusy() const { return _isPressing || _wanted; }

    void HoldFire(bool holds, const SceneObject* control);  // null while fire can't be held

    // ---- The crosshair
    void BeginAim(Vec2 place);
    bool MoveAim(Vec2 by);  // in pixels; false if his finger has no room left
    void LiftAim();

private:
    std::string KeyOf(const SceneObject& control) const;  // "" if it has no key and he has to point at it
    void PressKey(const std::string& name);
    void PointWithGamepad(const Box& control);

    const Devices _device;
    Ref<SceneObject> _wanted;                       // the control that the gamepad is on its way to
    std::map<std::pair<int, int>, size_t> _visits;  // how often each place was passed on that way
    std::string _key;
    bool _isPressing = false;
    Vec2 _finger, _thumb;  // the finger aims; the thumb fires and presses
};
