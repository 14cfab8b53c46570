// The SDK's log: lines of its own form, from one level on.
#pragma once
#include <atomic>
#include <concepts>
#include <functional>

#include "sdk/core/settings/Settings.h"
#include "sdk/core/utility/PropertyMap.h"

namespace VelloranSDK::Module::Core {

struct LogColor {  // as hexadecimal texts
    static constexpr const char *Red = "#FF0000", *Black = "#000000", *Blue = "#0000FF", *Green = "#00FF00",
                                *Cyan = "#00FFFF", *Gray = "#808080", *Magenta = "#FF00FF",
                                *White = "#FFFFFF", *Yellow = "#FFEB04";
};

// A message may be a function: it is called only when its line will be written.
class ILogger {
    BINDABLE(ILogger)
public:
    virtual ~ILogger() = default;
    virtual Core::LogLevel LogLevel() const = 0;
    virtual void SetLogLevel(Core::LogLevel) = 0;
    virtual void Log(Core::LogLevel, const std::string& message, const std::string& colour = "") = 0;
    // Written at level Info: "Service: event: {json}".
    virtual void LogEvent(const std::string& serviceName, const std::string& eventName,
                          const std::string& json) = 0;
    virtual void LogEvent(const std::string& serviceName, const std::string& eventName,
                          const PropertyMap&) = 0;

    template <std::invocable F>
    void Log(Core::LogLevel level, F&& message, const std::string& colour = "") {
        if (Writes(level)) Log(level, std::string(message()), colour);
    }
    template <class M>
    void LogInfo(M&& message, const std::string& colour = "") {
        Log(Core::LogLevel::Info, std::forward<M>(message), colour);
    }
    template <class M>
    void LogWarning(M&& message, const std::string& colour = "") {
        Log(Core::LogLevel::Warning, std::forward<M>(message), colour);
    }
    template <class M>
    void LogError(M&& message, const std::string& colour = "") {
        Log(Core::LogLevel::Error, std::forward<M>(message), colour);
    }
    bool Writes(Core::LogLevel level) const { return level >= LogLevel(); }
};

// Lines may come from any thread.
class Logger : public ILogger {
    BINDABLE(Logger, ILogger)
public:
    explicit Logger(Core::LogLevel level) : _level(level) {}
    Core::LogLevel LogLevel() const override { return _level; }
    void SetLogLevel(Core::LogLevel level) override { _level = level; }
    using ILogger::Log;
    void Log(Core::LogLevel, const std::string& message, const std::string& colour) override;
    void LogEvent(const std::string& serviceName, const std::string& eventName,
                  const std::string& json) override;
    void LogEvent(const std::string& serviceName, const std::string& eventName, const PropertyMap&) override;

private:
    std::atomic<Core::LogLevel> _level;
};

}  // namespace VelloranSDK::Module::Core
