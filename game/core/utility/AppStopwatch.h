// Writes to the log how long the steps of the start take.
#pragma once

class AppStopwatch {
public:
    static AppStopwatch Create(std::string mark) { return AppStopwatch(std::move(mark)); }
    void Start(std::string name);
    void Stop();

private:
    explicit AppStopwatch(std::string mark) : _mark(std::move(mark)) {}

    std::string _mark, _name;
    double _startTime = 0;
    bool _running = false;
};
