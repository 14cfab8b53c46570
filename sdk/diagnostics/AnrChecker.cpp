/*
 * Connects the platform's ANR watchdog with the SDK. The constructor creates the watchdog from the
 * settings and fetches the cached report, and StartChecking sets it going. Each report arrives as
 * JSON, is parsed into a record and goes to the listeners registered for its event. The same
 * parser serves the report left by the previous run.
 */
#include "sdk/diagnostics/AnrChecker.h"

#include "engine/content/Json.h"
#include "platform/Service.h"
#include "sdk/core/Velloran.h"

namespace VelloranSDK::Module::AnrChecker {

using Core::Velloran;

DESCRIBE(AnrCheckerSettings) {
    FIELDS(IsEnabled, CheckInterval, CheckTimeout, HealthCheckTimeout, UseAutoKilling, UseAutoRestart,
           LogAllThreads, MaxLinesNumberForStackTraceCache, AnalyticsVerbosityLevel);
}

// ---- A report as the watchdog writes it
struct StackTrace {
    std::string func, file;
    int line = 0;
};
RECORD(StackTrace, func, file, line)
struct ThreadData {
    std::string name, state;
    bool supervised = false;
    std::vector<StackTrace> stack;
};
RECORD(ThreadData, name, state, supervised, stack)
struct AnrCheckerData {
    std::string title, device, name;
    std::vector<ThreadData> callstacks;
};
RECORD(AnrCheckerData, title, device, name, callstacks)

std::optional<Core::IAnrCheckerData> AnrChecker::TryGetAnrDataFromStackTrace(const std::string& json) {
    auto report = FromJson<AnrCheckerData>(json);
    if (!report) {
        Velloran::Logger().LogError("Error parsing received ANR: {0}", "it is no report");
        return std::nullopt;
    }
    // The record takes its first value from the first thread listed, or an empty text when there
    // are no threads. StackTrace is built up below.
    Core::IAnrCheckerData data{report->callstacks.empty() ? "" : report->callstacks[0].name, report->device,
                               ""};
    for (const ThreadData& thread : report->callstacks) {
        // A supervised thread "main" in state "Blocked" with one frame gives "main:Blocked;
        // isSupervised:True; StackTrace: Run a.cs:12; " and a line break.
        data.StackTrace += Format("{0}:{1}; isSupervised:{2}; StackTrace: ", thread.name, thread.state,
                                  thread.supervised ? "True" : "False");
        for (const StackTrace& frame : thread.stack)
            data.StackTrace += Format("{0} {1}:{2}; ", frame.func, frame.file, frame.line);
        data.StackTrace += "\n";
    }
    return data;
}

// ---- The checker
// The watchdog's thread ends with the world. The objects that it reports to are destroyed after that.
class WatchdogEnd final : public Component {
    COMPONENT(WatchdogEnd, Component)
public:
    // Shared ownership keeps the watchdog in existence until OnDestroyed has stopped it.
    std::shared_ptr<platform::IAnrWatchdog> Watchdog;
    void OnDestroyed() override { Watchdog->Stop(); }
};
DESCRIBE(WatchdogEnd) {}

static PerRun<bool> gIsInitialized;

AnrChecker::AnrChecker(const AnrCheckerSettings& settings) : _level(settings.AnalyticsVerbosityLevel) {
    // Only the first instance gets past this test. Later ones leave with _watchdog null, which the
    // methods that control it check before doing anything.
    if (std::exchange(*gIsInitialized, true)) {
        Velloran::Logger().LogError(
            "[Anr Checker] One Anr Checker is already active. Please delete your existing initialization");
        return;
    }
    Velloran::Logger();  // create it now: reports come on another thread, which can't read settings
    _watchdog = platform::Service<platform::IAnrWatchdog>::Share();
    bool logs = Velloran::Settings().LoggingSettings.IsExternalSdkInfoLogEnabled();
    // A negative count becomes 3 in the call below; zero is passed on as it is.
    int lines = settings.MaxLinesNumberForStackTraceCache;
    // The callbacks capture a plain this, so the checker has to exist for as long as the watchdog
    // may report.
    _watchdog->Create(
        {settings.CheckInterval, settings.CheckTimeout, settings.HealthCheckTimeout, logs,
         settings.UseAutoKilling, settings.UseAutoRestart, settings.LogAllThreads, lines < 0 ? 3 : lines},
        [this](std::string json) { Report("PossibleAnrDetected", _possible, json); },
        [this](std::string json) { Report("FalseAnrDetected", _false, json); });
    _cashedAnrStackTrace = _watchdog->CachedReport();  // read before this run can write one
}
void AnrChecker::Report(const char* event, Listeners& listeners, const std::string& json) {
    Velloran::Logger().LogInfo("[Anr Checker] {0}. StackTrace: {1}", event, json);
    auto data = TryGetAnrDataFromStackTrace(json);
    // The listeners run under this lock. A listener must not register another one for the same
    // event, because std::mutex can't be locked twice by one thread. Parsing is done before, so it
    // doesn't hold up a registration.
    std::lock_guard guard(listeners.Lock);
    if (data)
        for (auto& listener : listeners.All) listener(*data);
}
void AnrChecker::OnPossibleAnrDetected(Listener listener) {
    std::lock_guard guard(_possible.Lock);
    _possible.All.push_back(std::move(listener));
}
void AnrChecker::OnFalseAnrDetected(Listener listener) {
    std::lock_guard guard(_false.Lock);
    _false.All.push_back(std::move(listener));
}
std::optional<Core::IAnrCheckerData> AnrChecker::WasAnrInPreviousSession() {
    // No cached report is a normal case and logs no error, unlike a cached text that can't be
    // parsed.
    if (_cashedAnrStackTrace.empty()) return std::nullopt;
    return TryGetAnrDataFromStackTrace(_cashedAnrStackTrace);
}
void AnrChecker::StartChecking() {
    if (!_watchdog) return;
    Velloran::Logger();  // create it now: the watchdog's thread uses it
    _watchdog->Start();
    // Checking can be started again after StopChecking, so the component is added only if the host
    // doesn't have one yet.
    if (!Velloran::Host().GetComponent<WatchdogEnd>())
        Velloran::Host().AddComponent<WatchdogEnd>()->Watchdog = _watchdog;
}
void AnrChecker::StopChecking() {
    if (_watchdog) _watchdog->Stop();
}
void AnrChecker::SetStackTraceMaxLinesNumber(int count) {
    if (_watchdog) _watchdog->SetStackTraceMaxLinesNumber(count);
}
void AnrChecker::SetLogAllThreads(bool logsAll) {
    if (_watchdog) _watchdog->SetLogAllThreads(logsAll);
}
void AnrChecker::GenerateTestAnr() {
    if (_watchdog) _watchdog->GenerateTestAnr();
}
void AnrChecker::GenerateFalsePositiveEvents(const std::string& report) {
    if (!_watchdog) return;
    // The given text takes the same path as a real report, but on the caller's thread. Listeners
    // for a possible ANR hear of it first, then those for a false one.
    Report("PossibleAnrDetected", _possible, report);
    Report("FalseAnrDetected", _false, report);
}

void ConfigureAnrChecker() {
    auto& settings = AnrCheckerSettings::Instance();
    // When the module is disabled, no checker is created or bound here.
    if (!settings.IsEnabled) return;
    auto checker = std::make_shared<AnrChecker>(settings);
    checker->StartChecking();
    Velloran::ServiceLocator().Bind<Core::IAnrChecker>().FromInstance(checker);
}

}  // namespace VelloranSDK::Module::AnrChecker
