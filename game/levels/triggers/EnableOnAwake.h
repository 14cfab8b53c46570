// Raises its event once, when it is created.
#pragma once

class EnableOnAwake : public Component {
    COMPONENT(EnableOnAwake, Component)
public:
    Hook<> Event;
    void OnCreated() override { Event.Invoke(); }
};
