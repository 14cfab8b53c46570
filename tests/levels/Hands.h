// What a player holds: a phone, a mouse beside its keys, or a gamepad. Whatever he presses and drags with it
// goes the way of the system's events. One call of Act before each frame.
#pragma once
#include <map>
#include <string>

#include "engine/core/World.h"
#include "engine/ui/UiTypes.h"

enum Devices { Touch, Mouse, Gamepad };

class Hands {
public:
    explicit Hands(Devices device) : _device(device) {}

    void Act();  // what was pressed is let go; a gamepad goes on to what he wants to press
    void Press(SceneObject& control);
    bool IsBusy() const { return _isPressing || _wanted; }

    void HoldFire(bool holds, const SceneObject* control);  // which is only there while it can be held

    // ---- The crosshair
    void BeginAim(Vec2 place);
    bool MoveAim(Vec2 by);  // pixels; false where his finger has no more room
    void LiftAim();

private:
    std::string KeyOf(const SceneObject& control) const;  // "" where none is: he points at it
    void PressKey(const std::string& name);
    void PointWithGamepad(const Box& control);

    const Devices _device;
    Ref<SceneObject> _wanted;                       // a control that the gamepad hasn't come to
    std::map<std::pair<int, int>, size_t> _visits;  // of places, on the way there
    std::string _key;
    bool _isPressing = false;
    Vec2 _finger, _thumb;  // that aims; that fires and presses
};
