// The SDK's log: lines in its own format, from a chosen level up.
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

//     Velloran::Logger().LogInfo("{0} has {1} ads", name, count);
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

    // Takes a text, a pattern with its values, or a function that makes the text. The text is only made when
    // it is written.
    template <class... A>
    void LogInfo(const A&... message) {
        if (Writes(Core::LogLevel::Info)) Log(Core::LogLevel::Info, Text(message...));
    }
    template <class... A>
    void LogWarning(const A&... message) {
        if (Writes(Core::LogLevel::Warning)) Log(Core::LogLevel::Warning, Text(message...));
    }
    template <class... A>
    void LogError(const A&... message) {
        if (Writes(Core::LogLevel::Error)) Log(Core::LogLevel::Error, Text(message...));
    }
    bool Writes(Core::LogLevel level) const { return level >= LogLevel(); }

private:
    static std::string Text(std::string_view text) { return std::string(text); }
    template <std::invocable F>
    static std::string Text(const F& make) {
        return make();
    }
    template <class... A>
        requires(sizeof...(A) > 0)
    static std::string Text(std::string_view pattern, const A&... values) {
        return eng::Format(pattern, values...);
    }
};

// Lines may come from any thread.
class Logger : public ILogger {
    BINDABLE(Logger, ILogger)
public:
    explicit Logger(Core::LogLevel level) : _level(level) {}
    Core::LogLevel LogLevel() const override { return _level; }
    void SetLogLevel(Core::LogLevel level) override { _level = level; }
    void Log(Core::LogLevel, const std::string& message, const std::string& colour) override;
    void LogEvent(const std::string& serviceName, const std::string& eventName,
                  const std::string& json) override;
    void LogEvent(const std::string& serviceName, const std::string& eventName, const PropertyMap&) override;

private:
    std::atomic<Core::LogLevel> _level;
};

}  // namespace VelloranSDK::Module::Core
