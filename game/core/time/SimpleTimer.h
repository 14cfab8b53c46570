// Raises its event once some seconds of game time have passed.
#pragma once

class SimpleTimer : public Component {
    COMPONENT(SimpleTimer, Component)
public:
    float TriggerValue = 50;  // seconds
    bool Once = true;         // else in each frame from then on
    Hook<> Event;

    float Timer = 0;  // what has passed

    void CallEvent();

    void OnFrame() override;

private:
    bool _called = false;
};
