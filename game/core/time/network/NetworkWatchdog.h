// Checks whether the machine has a network, and reports when that changes.
#pragma once

class NetworkWatchdog : public Component {
    COMPONENT(NetworkWatchdog, Component)
public:
    static constexpr int WatchDelay = 1;  // seconds

    static bool IsConnected() { return _isConnected; }
    static inline Event<bool> StateChangedEvent;

    void OnEnabled() override { StartRoutine(_watch, Watch()); }
    void OnDisabled() override { StopRoutine(_watch); }

private:
    Routine Watch();

    static inline PerRun<bool> _isConnected;
    RoutineHandle _watch;
};
