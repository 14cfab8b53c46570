// Raises one event each frame, and another once all characters are in their final pose.
#pragma once

class AfterIKCaller : public Component {
    COMPONENT(AfterIKCaller, Component)
public:
    Hook<> UpdateEvent, LateUpdateEvent;

    void OnFrame() override { UpdateEvent.Invoke(); }
    void OnLateFrame() override { LateUpdateEvent.Invoke(); }
};
