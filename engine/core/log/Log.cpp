/*
 * Turns a message and its values into text and passes it on twice: first to LogLines with its line
 * breaks, then as a single line to the sink. The LogInfo, LogWarning and LogError templates give
 * Log text that is already formatted. FormatAll fills the places of a pattern from FormatValues,
 * which hold their text from construction and, for numbers, the number too.
 */
#include "engine/core/log/Log.h"

#include <charconv>
#include <cstdio>
#include <mutex>

#include "engine/core/Object.h"
#include "engine/core/log/LogLines.h"
#include "engine/math/Math.h"

namespace eng {

static void PrintLine(LogLevel level, const std::string& line) {
    static const char* const names[] = {"info", "warning", "error"};
    std::fprintf(stderr, "%s: %s\n", names[int(level)], line.c_str());
}
void (*gLogSink)(LogLevel, const std::string&) = PrintLine;

// Keeps each message on one line, even if a value in it contains line breaks.
static void KeepOnOneLine(std::string& text) {
    for (char& c : text)
        if (static_cast<unsigned char>(c) < 32) c = ' ';
}

void Log(LogLevel level, const Object* about, std::string text) {
    if (about) text = about->DisplayName() + ": " + text;
    LogLines::Add(level, text);
    KeepOnOneLine(text);
    static std::mutex lock;  // worker threads log too
    // Held while the sink runs, so that lines from several threads don't mix. A sink must not log
    // itself: it would lock the same mutex twice on one thread.
    std::lock_guard guard(lock);
    gLogSink(level, text);
}

template <class T>
static std::string Shortest(T value) {
    // The shortest exact form of a double has at most 24 characters.
    char text[64];
    return std::string(text, std::to_chars(text, text + sizeof text, value).ptr);
}
FormatValue::FormatValue(double value) : _text(Shortest(value)), _number(value), _isNumber(true) {}
FormatValue::FormatValue(float value) : _text(Shortest(value)), _number(double(value)), _isNumber(true) {}
FormatValue::FormatValue(const Vec2& value) : _text(Format("({0} {1})", value.x, value.y)) {}
FormatValue::FormatValue(const Vec3& value) : _text(Format("({0} {1} {2})", value.x, value.y, value.z)) {}
FormatValue::FormatValue(const Object* object) : _text(object ? object->DisplayName() : "none") {}

static std::string WithDecimals(double value, int digits) {
    // With a sign, the point and the single digit of decimals that FormatAll allows, at most 320
    // characters are needed.
    char text[400];  // the largest number has 309 digits before the point
    return std::string(text,
                       std::to_chars(text, text + sizeof text, value, std::chars_format::fixed, digits).ptr);
}

std::string FormatAll(std::string_view pattern, std::initializer_list<FormatValue> values) {
    std::string out;
    auto isDigit = [&](size_t i) { return i < pattern.size() && pattern[i] >= '0' && pattern[i] <= '9'; };
    auto isAt = [&](size_t i, char c) { return i < pattern.size() && pattern[i] == c; };
    for (size_t i = 0; i < pattern.size(); ++i) {
        bool isPlace = isAt(i, '{') && isDigit(i + 1) && size_t(pattern[i + 1] - '0') < values.size();
        bool hasDigits = isPlace && isAt(i + 2, ':') && isDigit(i + 3) && isAt(i + 4, '}');
        // Whatever isn't a complete place is copied as it stands: "{7}" with two values stays
        // "{7}".
        if (!hasDigits && !(isPlace && isAt(i + 2, '}'))) {
            out += pattern[i];
            continue;
        }
        const FormatValue& value = *(values.begin() + (pattern[i + 1] - '0'));
        out += hasDigits && value._isNumber ? WithDecimals(value._number, pattern[i + 3] - '0') : value._text;
        // The loop's ++i skips one more, so "{0}" takes 3 characters and "{0:2}" takes 5.
        i += hasDigits ? 4 : 2;
    }
    return out;
}

}  // namespace eng
