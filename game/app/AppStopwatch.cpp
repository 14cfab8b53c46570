#include "game/app/AppStopwatch.h"

void AppStopwatch::Start(std::string name) {
    _name = std::move(name);
    _startTime = Clock::now();
    _running = true;
    LogInfo("<color=yellow>[{0}]</color> {1} START", _mark, _name);
}

void AppStopwatch::Stop() {
    if (!_running) return;
    _running = false;
    char seconds[32];
    std::snprintf(seconds, sizeof seconds, "%.3f",
                  std::chrono::duration<double>(Clock::now() - _startTime).count());
    LogInfo("<color=yellow>[{0}]</color> {1} END | {2}s", _mark, _name, seconds);
}
