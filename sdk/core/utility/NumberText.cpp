/*
 * Writes numbers with a fixed limit of significant digits, and reads them back strictly. Write
 * takes the digits and the exponent from std::to_chars and lays them out itself, as a plain
 * decimal or with an exponent. The ReadNumber overloads share one template, which changes its
 * target only on success; callers rely on that to keep a fallback.
 */
#include "sdk/core/utility/NumberText.h"

#include <charconv>
#include <cmath>

#include "engine/core/text/ParseNumber.h"
#include "engine/core/text/Text.h"

namespace VelloranSDK::Module::Core {

static std::string Write(double value, int digits) {
    if (std::isnan(value)) return "NaN";
    if (std::isinf(value)) return value < 0 ? "-Infinity" : "Infinity";
    // Negative zero equals zero as well, so it loses its sign here.
    if (value == 0) return "0";
    char text[64];
    // One digit stands before the point, hence digits - 1 after it. 1234.5 with 7 digits gives
    // "1.234500e+03", which leads to the figures 12345 and the exponent 3.
    char* end = std::to_chars(text, text + sizeof text, value, std::chars_format::scientific, digits - 1).ptr;
    std::string_view all(text, size_t(end - text));
    size_t e = all.find('e');
    int exponent = 0;
    const char* number = all.data() + e + 1;
    // from_chars takes a minus but no plus, so the plus is stepped over.
    std::from_chars(*number == '+' ? number + 1 : number, end, exponent);
    std::string sign = value < 0 ? "-" : "", figures;
    for (char c : all.substr(0, e))
        if (c >= '0' && c <= '9') figures += c;
    figures.erase(figures.find_last_not_of('0') + 1);
    // 1e20 becomes "1E+20" and 0.00001 becomes "1E-05", with at least two digits in the power.
    if (exponent < -4 || exponent >= digits) {
        std::string power = std::to_string(std::abs(exponent));
        if (power.size() < 2) power = "0" + power;
        std::string rest = figures.size() > 1 ? "." + figures.substr(1) : "";
        return sign + figures[0] + rest + (exponent < 0 ? "E-" : "E+") + power;
    }
    // 0.05 has the exponent -2, so one zero goes between the point and the 5.
    if (exponent < 0) return sign + "0." + std::string(size_t(-exponent - 1), '0') + figures;
    size_t whole = size_t(exponent) + 1;
    // 1200 has the figures 12 and four whole places, so two zeros are added. 1234.5 goes on to the
    // next line and is split after the fourth figure.
    if (figures.size() <= whole) return sign + figures + std::string(whole - figures.size(), '0');
    return sign + figures.substr(0, whole) + "." + figures.substr(whole);
}
std::string GeneralText(float value) {
    // Widening the float is exact, and seven digits hide the tail it brings along: 0.1f still
    // gives "0.1".
    return Write(double(value), 7);
}
std::string GeneralText(double value) {
    return Write(value, 15);
}

template <class T>
static bool Read(std::string_view text, T& to) {
    if (text.starts_with('+')) text.remove_prefix(1);
    std::optional<T> value = ParseNumber<T>(text);
    if (!value || !std::isfinite(double(*value))) return false;
    to = *value;
    return true;
}
bool ReadNumber(std::string_view text, int& to) {
    return Read(text, to);
}
bool ReadNumber(std::string_view text, int64_t& to) {
    return Read(text, to);
}
bool ReadNumber(std::string_view text, float& to) {
    return Read(text, to);
}
bool ReadNumber(std::string_view text, double& to) {
    return Read(text, to);
}

std::optional<bool> ReadTruth(std::string_view text) {
    std::string word = ToLower(text);
    if (word == "true") return true;
    if (word == "false") return false;
    return std::nullopt;
}

}  // namespace VelloranSDK::Module::Core
