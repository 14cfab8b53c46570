// Shows which key presses the control above it while the player uses keys or a gamepad.
#pragma once
#include "engine/input/Input.h"
#include "engine/ui/text/Label.h"

namespace eng {

class KeyFinger;

class KeyCaption : public Component {
    COMPONENT(KeyCaption, Component)
public:
    Ref<SceneObject> Plate;  // the visible part
    Ref<Label> Text;
    std::vector<std::string> Keys;  // empty: the keys of the control

    void OnEnabled() override;
    void OnFrame() override;

private:
    void Show(InputDevice);
    const std::vector<std::string>& ShownKeys() const;
    InputDevice _shown = InputDevice::Touch;
};

}  // namespace eng
