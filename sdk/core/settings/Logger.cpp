/*
 * Builds the SDK's log lines and passes them to the engine's log at the matching level. Both forms
 * of LogEvent end in Log, which filters by level, adds the label and then the colour.
 */
#include "sdk/core/settings/Logger.h"

#include "engine/core/log/Log.h"
#include "engine/core/text/Text.h"
#include "sdk/core/utility/JsonUtility.h"

namespace VelloranSDK::Module::Core {

void Logger::Log(Core::LogLevel level, const std::string& message, const std::string& colour) {
    // With the level at Warning (1), Info (0) stops here and Error (2) goes on.
    if (!Writes(level)) return;
    const char* label = level == Core::LogLevel::Info      ? "I"
                        : level == Core::LogLevel::Warning ? "W"
                        : level == Core::LogLevel::Error   ? "E"
                                                           : "";
    // A warning "no ads" becomes "Velloran:W: no ads".
    std::string line = Format("Velloran:{0}: {1}", label, message);
    if (!colour.empty()) line = Format("<color={0}>{1}</color>", colour, line);
    switch (level) {
        case Core::LogLevel::Info: return eng::Log(eng::LogLevel::Info, nullptr, line);
        case Core::LogLevel::Warning: return eng::Log(eng::LogLevel::Warning, nullptr, line);
        case Core::LogLevel::Error: return eng::Log(eng::LogLevel::Error, nullptr, line);
        // None is 255 and so passes the filter at every named level; a message of that level is
        // dropped here.
        case Core::LogLevel::None: return;
    }
    // Reached only by a number outside the enum, since each case returns.
    eng::LogError("Unsupported {0}, {1}", "LogLevel", line);
}

void Logger::LogEvent(const std::string& serviceName, const std::string& eventName, const std::string& json) {
    if (LogLevel() != Core::LogLevel::Info) return;
    Log(Core::LogLevel::Info, serviceName + ": " + eventName + (IsBlank(json) ? "" : ": " + json), "");
}
void Logger::LogEvent(const std::string& serviceName, const std::string& eventName,
                      const PropertyMap& properties) {
    // Tested before serializing, so no JSON is made for an event that will not be written.
    if (LogLevel() != Core::LogLevel::Info) return;
    // An empty map gives a blank text, and the other form then leaves out the JSON part.
    LogEvent(serviceName, eventName, properties.Empty() ? std::string() : JsonUtility::Serialize(properties));
}

}  // namespace VelloranSDK::Module::Core
