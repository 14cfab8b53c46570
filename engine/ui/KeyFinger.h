// What a desktop's player holds: keys, sticks and the mouse act as fingers on the controls that a scene
// names, so the game knows only touches. Names of keys: see Input::Key.
#pragma once
#include "engine/core/World.h"
#include "engine/input/Input.h"

namespace eng {

class Button;
class UiRect;

// A key or gamepad button is a finger of its own on this control: holding it holds the control.
class KeyFinger : public Component {
    COMPONENT(KeyFinger, Component)
public:
    std::vector<std::string> Keys;  // ["Space" "Mouse Left" "Pad Right Trigger"]
    int Stick = -1;                 // 0 or 1: this stick drags the control as long as it is tilted
    float StickSpeed = 900;         // canvas units a second
    bool AlsoHeld = false;          // presses too when a key went down before the control could be reached

    static void UpdateAll(float realDelta);
    // By a control that is there, or was there when the key went down in this frame.
    static bool IsNamed(const std::string& key);
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Update(float realDelta);
    int _finger = 0;
    bool _stickHeld = false;
};

// For the screen of a fight. While nothing covers the middle of the screen, the mouse has no place there: it
// is a finger that is always down on the zone, and moving it drags.
class CapturedMouse : public Component {
    COMPONENT(CapturedMouse, Component)
public:
    Ref<UiRect> Zone;  // while it is switched off, moving does nothing
    float Speed = 1;   // pixels for each that the mouse moves

    static void UpdateAll();
    void OnEnabled() override;
    void OnDisabled() override;

private:
    bool IsCovered() const;
    int _finger = 0;
};

// Keys that step through a row of buttons: each taps the one after, or before, the one that was tapped last.
// Buttons that can't be reached are passed over.
class KeySteps : public Component {
    COMPONENT(KeySteps, Component)
public:
    std::vector<Ref<Button>> Row;
    std::vector<std::string> Next{"Wheel Down"}, Previous{"Wheel Up"};

    static void UpdateAll();
    void BeginAt(const SceneObject& control);  // it was chosen in another way
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Step(int way);
    int _finger = 0, _last = 0;
};

}  // namespace eng
