// One place that several senders call.
#pragma once

class SimpleEventRelay : public Component {
    COMPONENT(SimpleEventRelay, Component)
public:
    Hook<> onInvoke;
    void InvokeEvent() { onInvoke.Invoke(); }
};
