// Switches an object on and off in turn.
#pragma once

class Blinker : public Component {
    COMPONENT(Blinker, Component)
public:
    float Delay = 0;  // seconds that it stays on, and then off
    Ref<SceneObject> Target;

    void OnEnabled() override;

private:
    Routine Blink();

    RoutineHandle _blinking;
};
