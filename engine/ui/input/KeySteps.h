// Keys that step through a row of buttons: each taps the one after, or before, the one that was tapped last.
// Buttons that can't be reached are passed over.
#pragma once
#include "engine/core/World.h"

namespace eng {

class Button;

class KeySteps : public Component {
    COMPONENT(KeySteps, Component)
public:
    std::vector<Ref<Button>> Row;
    std::vector<std::string> Next{"Wheel Down"}, Previous{"Wheel Up"};

    static void UpdateAll();
    void BeginAt(const SceneObject& control);  // continues from a control that was chosen in another way
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void Step(int way);
    int _finger = 0, _last = 0;
};

}  // namespace eng
