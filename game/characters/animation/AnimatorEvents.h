// Animation clips raise named events at marks. These components pass them on.
#pragma once
#include "engine/animation/AnimatorNames.h"

// Passes them to code.
class AnimatorEventsListener : public Component {
    COMPONENT(AnimatorEventsListener, Component)
public:
    Hook<std::string> Event;

    void Call(std::string key) { Event.Invoke(key); }
    void OnCreated() override;
};

// Passes them to scenes: one event for each name.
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
