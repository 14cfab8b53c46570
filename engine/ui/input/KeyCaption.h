// Tells which key stands for the control above it, for as long as the player uses keys or a gamepad. Fingers
// need none.
#pragma once
#include "engine/input/Input.h"
#include "engine/ui/text/Label.h"

namespace eng {

class KeyFinger;

class KeyCaption : public Component {
    COMPONENT(KeyCaption, Component)
public:
    Ref<SceneObject> Plate;  // what is seen
    Ref<Label> Text;

    void OnEnabled() override;
    void OnFrame() override;

private:
    void Show(InputDevice);
    InputDevice _shown = InputDevice::Touch;
};

}  // namespace eng
