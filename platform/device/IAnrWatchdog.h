// Checks from its own thread whether the main thread still runs. Its reports are JSON texts.
#pragma once
#include <functional>
#include <memory>
#include <string>

namespace platform {

class IAnrWatchdog {
public:
    struct Settings {
        int CheckInterval = 1500, CheckTimeout = 2000, HealthCheckTimeout = 800;  // milliseconds
        bool Logs = false, UseAutoKilling = true, UseAutoRestart = true, LogAllThreads = false;
        int MaxStackLines = 3;
    };
    using Report = std::function<void(std::string json)>;  // called on the watchdog's thread
    virtual ~IAnrWatchdog() = default;
    // The local watchdog never ends or restarts the program: on a desktop the system and its user do that.
    static std::shared_ptr<IAnrWatchdog> MakeLocal();

    virtual void Create(const Settings&, Report possible, Report falseAlarm) = 0;
    virtual void Start() = 0;
    virtual void Stop() = 0;
    virtual void SetStackTraceMaxLinesNumber(int count) = 0;
    virtual void SetLogAllThreads(bool logsAll) = 0;
    virtual void GenerateTestAnr() = 0;
    virtual std::string CachedReport() = 0;  // of an earlier run that ended in a hang; given only once
};

}  // namespace platform
