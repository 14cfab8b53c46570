// The watchdog that notices when the program does not answer.
#pragma once
#include <optional>

#include "engine/core/Describe.h"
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
    // Called on the watchdog's own thread, while the main one may hang.
    virtual void OnPossibleAnrDetected(Listener) = 0;
    virtual void OnFalseAnrDetected(Listener) = 0;
    virtual std::optional<IAnrCheckerData> WasAnrInPreviousSession() = 0;
    virtual AnrCheckerAnalyticsVerbosityLevel GetEventSettings() const = 0;
};

}  // namespace VelloranSDK::Module::Core
