// Raises its event once some seconds of game time have passed.
#pragma once

class SimpleTimer : public Component {
    COMPONENT(SimpleTimer, Component)
public:
    float TriggerValue = 50;  // seconds
    bool Once = true;         // false: raises it in each frame from then on
    Hook<> Event;

    float Timer = 0;  // seconds that have passed

    void CallEvent();

    void OnFrame() override;

private:
    bool _called = false;
};
