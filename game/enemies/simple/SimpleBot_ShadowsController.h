// Turns off the shadow of a dead soldier after a second, which saves a little where many fall.
#pragma once

class SimpleBot_ShadowsController : public Component {
    COMPONENT(SimpleBot_ShadowsController, Component)
public:
    static void SetShadowsActive(SceneObject& root, bool enabled);

    void OnCreated() override;

private:
    Routine SwitchOff();
};
