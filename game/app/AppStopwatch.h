// Logs how long the steps of the start take.
#pragma once
#include <chrono>

class AppStopwatch {
public:
    static AppStopwatch Create(std::string mark) { return AppStopwatch(std::move(mark)); }
    void Start(std::string name);
    void Stop();

private:
    using Clock = std::chrono::steady_clock;  // the game's clock stands still within a frame
    explicit AppStopwatch(std::string mark) : _mark(std::move(mark)) {}

    std::string _mark, _name;
    Clock::time_point _startTime;
    bool _running = false;
};
