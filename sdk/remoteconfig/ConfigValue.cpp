#include "sdk/remoteconfig/ConfigValue.h"

#include <cmath>

#include "engine/core/Text.h"
#include "sdk/core/Velloran.h"
#include "sdk/core/utility/NumberText.h"

namespace VelloranSDK::Module::RemoteConfig {

bool ConfigValue::BoolValue() const {
    return Core::ReadTruth(Trim(_text)).value_or(false);
}

// A sign before or behind, or brackets for negative ones; commas between the digits before the point; an
// exponent.
static std::optional<double> General(std::string_view text) {
    text = Trim(text);
    bool isNegative = false, hasSign = false;
    auto drop = [&](std::string_view mark) {
        if (size_t at = text.find(mark); at != text.npos && (at == 0 || at + mark.size() == text.size()))
            text = Trim(at == 0 ? text.substr(mark.size()) : text.substr(0, at));
    };
    drop("\u00a4");
    if (text.size() > 1 && text.front() == '(' && text.back() == ')') {
        isNegative = hasSign = true;
        text = Trim(text.substr(1, text.size() - 2));
    }
    if (!text.empty() && !hasSign && (text.front() == '-' || text.front() == '+')) {
        isNegative = text.front() == '-';
        hasSign = true;
        text = Trim(text.substr(1));
    }
    if (!text.empty() && !hasSign && (text.back() == '-' || text.back() == '+')) {
        isNegative = text.back() == '-';
        text = Trim(text.substr(0, text.size() - 1));
    }
    std::string plain;
    bool isWhole = true;
    for (char c : text) {
        if (c == '.' || c == 'e' || c == 'E') isWhole = false;
        if (c == ',' && isWhole && !plain.empty()) continue;
        if (!std::isdigit(static_cast<unsigned char>(c)) &&
            std::string_view(".eE+-").find(c) == std::string_view::npos)
            return std::nullopt;
        plain += c;
    }
    double value = 0;
    if (plain.empty() || plain[0] == '-' || plain[0] == '+' || !Core::ReadNumber(plain, value))
        return std::nullopt;
    return isNegative ? -value : value;
}

static int64_t Whole(std::string_view text, double least, double greatest) {
    int64_t exact = 0;
    if (Core::ReadNumber(Trim(text), exact))
        return double(exact) >= least && double(exact) <= greatest ? exact : 0;
    auto value = General(text);
    bool fits = value && *value == std::floor(*value) && *value >= least && *value < greatest + 1;
    return fits ? int64_t(*value) : 0;
}
int ConfigValue::IntValue() const {
    return int(Whole(_text, INT32_MIN, INT32_MAX));
}
int64_t ConfigValue::LongValue() const {
    return Whole(_text, -9223372036854775808.0, 9223372036854774784.0);
}
double ConfigValue::DoubleValue() const {
    std::string text = _text;
    for (char& c : text)
        if (c == ',') c = '.';
    return General(text).value_or(0);
}
float ConfigValue::FloatValue() const {
    double value = DoubleValue();
    return std::abs(value) <= double(std::numeric_limits<float>::max()) ? float(value) : 0;
}

std::vector<uint8_t> ConfigValue::BytesValue() const {
    constexpr std::string_view kAlphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
    std::vector<uint8_t> bytes;
    uint32_t bits = 0;
    int count = 0, fill = 0, length = 0;
    bool good = true;
    for (char c : _text) {
        if (std::isspace(static_cast<unsigned char>(c))) continue;
        ++length;
        size_t value = kAlphabet.find(c);
        if (c == '=') {
            ++fill;
            continue;
        }
        if (value == kAlphabet.npos || fill) good = false;
        bits = bits << 6 | uint32_t(value & 63);
        count += 6;
        if (count >= 8) bytes.push_back(uint8_t(bits >> (count -= 8)));
    }
    if (good && length % 4 == 0 && fill <= 2) return bytes;
    Core::Velloran::Logger().LogError("\"" + _text +
                                      "\" cannot be parsed to BytesArray, returning empty array");
    return {};
}

std::optional<int> ConfigValue::EnumValue(std::span<const std::pair<const char*, int>> items) const {
    int number = 0, all = 0;
    if (Core::ReadNumber(Trim(_text), number)) return number;
    std::string_view rest = _text;
    for (bool goesOn = true; goesOn;) {
        size_t comma = rest.find(',');
        goesOn = comma != rest.npos;
        std::string_view name = Trim(rest.substr(0, comma));
        if (goesOn) rest.remove_prefix(comma + 1);
        auto known = std::find_if(items.begin(), items.end(), [&](auto& item) { return name == item.first; });
        if (known == items.end()) return std::nullopt;
        all |= known->second;
    }
    return all;
}

Core::PropertyMap ToProperties(const KeyValues& values) {
    Core::PropertyMap map;
    for (auto& [key, value] : values) map.Add(key, value.StringValue());
    return map;
}

}  // namespace VelloranSDK::Module::RemoteConfig
