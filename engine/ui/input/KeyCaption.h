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
    std::vector<std::string> Keys;  // none: those of the control

    void OnEnabled() override;
    void OnFrame() override;

private:
    void Show(InputDevice);
    const std::vector<std::string>& ShownKeys() const;
    InputDevice _shown = InputDevice::Touch;
};

}  // namespace eng
