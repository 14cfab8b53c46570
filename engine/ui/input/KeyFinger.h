// Keys, gamepad sticks and mouse buttons act as fingers on the controls that a scene names, so the game
// itself handles only touches. Names of keys: see Input::Key.
#pragma once
#include "engine/core/World.h"

namespace eng {

// A key or gamepad button is a finger of its own on this control: holding it holds the control.
class KeyFinger : public Component {
    COMPONENT(KeyFinger, Component)
public:
    std::vector<std::string> Keys;  // ["Space" "Mouse Left" "Pad Right Trigger"]
    int Stick = -1;                 // 0 or 1: this stick drags the control as long as it is tilted
    float StickSpeed = 900;         // canvas units a second
    bool AlsoHeld = false;          // also presses when the key went down before the control was reachable

    static void UpdateAll(float realDelta);
    // Does a control use the key? It must be enabled, or have been when the key went down in this frame.
    static bool IsNamed(const std::string& key);
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Update(float realDelta);
    int _finger = 0;
    bool _stickHeld = false;
};

}  // namespace eng
