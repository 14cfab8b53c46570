// Each frame, and again once all characters stand in their final pose.
#pragma once

class AfterIKCaller : public Component {
    COMPONENT(AfterIKCaller, Component)
public:
    Hook<> UpdateEvent, LateUpdateEvent;

    void OnFrame() override { UpdateEvent.Invoke(); }
    void OnLateFrame() override { LateUpdateEvent.Invoke(); }
};
