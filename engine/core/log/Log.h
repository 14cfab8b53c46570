// Lines for developers. Each line names the object it is about, so that it can be found in the scene's text.
#pragma once
#include <string>
#include <string_view>

#include "engine/core/text/Format.h"

namespace eng {

class Object;

enum class LogLevel { Info, Warning, Error };

// LogError(*this, "no route from {0}", name) prints "/Yard/Left:HumanoidBot: no route from P2".
void Log(LogLevel, const Object* about, std::string text);

template <class... A>
void LogInfo(std::string_view text, const A&... values) {
    Log(LogLevel::Info, nullptr, Format(text, values...));
}
template <class... A>
void LogWarning(std::string_view text, const A&... values) {
    Log(LogLevel::Warning, nullptr, Format(text, values...));
}
template <class... A>
void LogError(std::string_view text, const A&... values) {
    Log(LogLevel::Error, nullptr, Format(text, values...));
}
template <class... A>
void LogInfo(const Object& about, std::string_view text, const A&... values) {
    Log(LogLevel::Info, &about, Format(text, values...));
}
template <class... A>
void LogWarning(const Object& about, std::string_view text, const A&... values) {
    Log(LogLevel::Warning, &about, Format(text, values...));
}
template <class... A>
void LogError(const Object& about, std::string_view text, const A&... values) {
    Log(LogLevel::Error, &about, Format(text, values...));
}

// Where the lines go; tests replace it.
extern void (*gLogSink)(LogLevel, const std::string& line);

}  // namespace eng
