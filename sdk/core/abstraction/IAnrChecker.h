// The watchdog that notices when the program does not answer.
#pragma once
#include <optional>

#include "engine/core/describe/Describe.h"
#include "sdk/core/Bindable.h"

namespace VelloranSDK::Module::Core {

enum class AnrCheckerAnalyticsVerbosityLevel { None, Minimal, All };
ENUM(AnrCheckerAnalyticsVerbosityLevel, None, Minimal, All)

struct IAnrCheckerData {
    std::string Title, Device, StackTrace;
};

class IAnrChecker {
    BINDABLE(IAnrChecker)
public:
    using Listener = std::function<void(const IAnrCheckerData&)>;
    virtual ~IAnrChecker() = default;
    // Listeners are called on the watchdog's own thread, while the main thread may hang.
    virtual void OnPossibleAnrDetected(Listener) = 0;
    virtual void OnFalseAnrDetected(Listener) = 0;
    virtual void StartChecking() = 0;  // it already runs from the start
    virtual void StopChecking() = 0;
    virtual std::optional<IAnrCheckerData> WasAnrInPreviousSession() = 0;
    virtual void SetStackTraceMaxLinesNumber(int count) = 0;
    virtual void SetLogAllThreads(bool logsAll) = 0;
    // Which reports analytics gets. Analytics asks once, when the SDK has started.
    virtual AnrCheckerAnalyticsVerbosityLevel GetEventSettings() const = 0;
    virtual void SetEventSettings(AnrCheckerAnalyticsVerbosityLevel) = 0;
    virtual void GenerateTestAnr() = 0;
    virtual void GenerateFalsePositiveEvents(const std::string& report) = 0;  // as both kinds
};

}  // namespace VelloranSDK::Module::Core
