// Named states that switch parts of a scene on and off. One state is selected.
#pragma once

class ComponentsActiveStateSwitcher : public Component {
    COMPONENT(ComponentsActiveStateSwitcher, Component)
public:
    struct State {
        std::string Name;
        std::vector<Ref<Component>> EnableOnActive, DisableOnActive;
    };
    std::vector<State> States;
    int SelectedState = -1;

    void SelectState(std::string name);
    void SelectState(int index);  // below 0: none
};
RECORD(ComponentsActiveStateSwitcher::State, Name, EnableOnActive, DisableOnActive)

class ObjectsActiveStateSwitcher : public Component {
    COMPONENT(ObjectsActiveStateSwitcher, Component)
public:
    struct StateEvents {
        Hook<> CallOnActive, CallOnDisable;
    };
    struct State {
        std::string Name;
        std::vector<Ref<SceneObject>> EnableOnActive, DisableOnActive;
        bool EventsEnabled = false;
        StateEvents Events;
    };
    std::vector<State> States;
    int SelectedState = -1;

    void SelectState(std::string name);
    void SelectState(int index);  // below 0: none
};
RECORD(ObjectsActiveStateSwitcher::StateEvents, CallOnActive, CallOnDisable)
RECORD(ObjectsActiveStateSwitcher::State, Name, EnableOnActive, DisableOnActive, EventsEnabled, Events)
