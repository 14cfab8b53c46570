// For developers: raises a scene's events by keys.
#pragma once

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
