// A hidden control that unlocks the developers' console for the rest of the run.
#pragma once

class ConsoleActivator : public Component {
    COMPONENT(ConsoleActivator, Component)
public:
    static inline PerRun<bool> IsActivated;
    static inline Event<> ActivateEvent;

    int _consoleActivatorCounter = 10;  // taps that are still missing
    Ref<SceneObject> ConsoleButton;     // visible once the console is unlocked

    void TryActivateConsole() { --_consoleActivatorCounter; }

    void OnFrame() override;
};
