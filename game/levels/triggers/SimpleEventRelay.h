// One event that several senders can raise.
#pragma once

class SimpleEventRelay : public Component {
    COMPONENT(SimpleEventRelay, Component)
public:
    Hook<> onInvoke;
    void InvokeEvent() { onInvoke.Invoke(); }
};
