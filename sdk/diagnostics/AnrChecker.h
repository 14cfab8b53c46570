// The SDK's side of the watchdog: turns its reports into records for analytics.
#pragma once
#include "platform/device/IAnrWatchdog.h"
#include "sdk/core/abstraction/IAnrChecker.h"
#include "sdk/core/settings/SettingsScriptable.h"

namespace VelloranSDK::Module::AnrChecker {

using Core::AnrCheckerAnalyticsVerbosityLevel;

class AnrCheckerSettings : public Core::SettingsScriptable<AnrCheckerSettings> {
    ASSET(AnrCheckerSettings, eng::Asset)
public:
    bool IsEnabled = true;
    int CheckInterval = 1500, CheckTimeout = 2000, HealthCheckTimeout = 800;  // milliseconds
    bool UseAutoKilling = true, UseAutoRestart = true, LogAllThreads = false;
    int MaxLinesNumberForStackTraceCache = 3;
    AnrCheckerAnalyticsVerbosityLevel AnalyticsVerbosityLevel = AnrCheckerAnalyticsVerbosityLevel::Minimal;
};

// There is one per run: a second one does nothing.
class AnrChecker final : public Core::IAnrChecker {
    BINDABLE(AnrChecker, Core::IAnrChecker)
public:
    explicit AnrChecker(const AnrCheckerSettings&);
    void OnPossibleAnrDetected(Listener) override;
    void OnFalseAnrDetected(Listener) override;
    std::optional<Core::IAnrCheckerData> WasAnrInPreviousSession() override;
    void StartChecking() override;
    void StopChecking() override;
    void SetStackTraceMaxLinesNumber(int count) override;
    void SetLogAllThreads(bool logsAll) override;
    AnrCheckerAnalyticsVerbosityLevel GetEventSettings() const override { return _level; }
    void SetEventSettings(AnrCheckerAnalyticsVerbosityLevel level) override { _level = level; }
    void GenerateTestAnr() override;
    void GenerateFalsePositiveEvents(const std::string& report) override;

    // Gives nothing, with an error in the log, when the text is not a report.
    static std::optional<Core::IAnrCheckerData> TryGetAnrDataFromStackTrace(const std::string& json);

private:
    struct Listeners {
        std::mutex Lock;  // listeners are added on the main thread and called on the watchdog's
        std::vector<Listener> All;
    };
    static void Report(const char* event, Listeners&, const std::string& json);
    std::shared_ptr<platform::IAnrWatchdog> _watchdog;
    std::string _cashedAnrStackTrace;  // from the previous run
    Listeners _possible, _false;
    AnrCheckerAnalyticsVerbosityLevel _level;
};

void ConfigureAnrChecker();  // before the first scene

}  // namespace VelloranSDK::Module::AnrChecker
