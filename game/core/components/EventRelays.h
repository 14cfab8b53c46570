// Turns moments of the frame and keys into events of the scene.
#pragma once

// Each frame, and again once all characters stand in their final pose.
class AfterIKCaller : public Component {
    COMPONENT(AfterIKCaller, Component)
public:
    Hook<> UpdateEvent, LateUpdateEvent;

    void OnFrame() override { UpdateEvent.Invoke(); }
    void OnLateFrame() override { LateUpdateEvent.Invoke(); }
};

// For developers.
class EventByKey : public Component {
    COMPONENT(EventByKey, Component)
public:
    struct KeyEvent {
        std::string Key;  // "F5", as Input names it
        Hook<> OnKeyDown;
    };

    std::vector<KeyEvent> KeyEvents;

    void OnFrame() override;
};
RECORD(EventByKey::KeyEvent, Key, OnKeyDown)
