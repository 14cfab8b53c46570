// Clips raise texts at their marks: these pass them on.
#pragma once
#include "engine/animation/AnimatorNames.h"

// To code.
class AnimatorEventsListener : public Component {
    COMPONENT(AnimatorEventsListener, Component)
public:
    Hook<std::string> Event;

    void Call(std::string key) { Event.Invoke(key); }
    void OnCreated() override;
};

// To scenes: an event for each text.
class AnimatorEventsReader : public Component {
    COMPONENT(AnimatorEventsReader, Component)
public:
    struct Item {
        ClipEventName Key;
        Hook<std::string> Event;
    };
    Ref<AnimatorEventsListener> Listener;
    std::vector<Item> Items;

    void OnEnabled() override;
    void OnDisabled() override;

private:
    void OnEvent(std::string key);
};
RECORD(AnimatorEventsReader::Item, Key, Event)
