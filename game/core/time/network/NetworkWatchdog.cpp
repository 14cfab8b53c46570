#include "game/core/time/network/NetworkWatchdog.h"

#include "platform/device/Device.h"

DESCRIBE(NetworkWatchdog) {}

Routine NetworkWatchdog::Watch() {
    for (;;) {
        bool connected = platform::Device::Reachability() != platform::Reachability::NotReachable;
        if (connected != *_isConnected) {
            _isConnected = connected;
            StateChangedEvent.Raise(connected);
            LogInfo(connected ? "Network: enabled" : "Network: disabled");
        }
        co_await NextFrame{};
        co_await Seconds{WatchDelay};
    }
}
