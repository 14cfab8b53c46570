/*
 * Reads one stored text as a truth value, number, bytes or enum, and falls back to false, 0, an
 * empty list or nothing when the text doesn't fit. Whole numbers and fractions both pass through
 * Plain, which strips the decoration, but they treat commas differently. Each call parses the text
 * anew, as nothing is kept between calls.
 */
#include "sdk/remoteconfig/ConfigValue.h"

#include <cmath>
#include <utility>

#include "engine/core/text/Text.h"
#include "sdk/core/Velloran.h"
#include "sdk/core/utility/NumberText.h"

namespace VelloranSDK::Module::RemoteConfig {

bool ConfigValue::BoolValue() const {
    return Core::ReadTruth(Trim(_text)).value_or(false);
}

// The number without the characters that people write around it: a currency sign, brackets or a trailing sign
// for negative numbers, commas between the digits before the point. Nothing for a text that can't be a
// number.
static std::optional<std::string> Plain(std::string_view text) {
    text = Trim(text);
    // Removes one mark from the front or else from the back, with the spaces beside it, and tells
    // whether there was one.
    auto take = [&](std::string_view mark) {
        if (text.starts_with(mark)) text.remove_prefix(mark.size());
        else if (text.ends_with(mark)) text.remove_suffix(mark.size());
        else return false;
        text = Trim(text);
        return true;
    };
    // The currency sign can stand outside the minus or the brackets or inside them, so it is tried
    // again once they are gone.
    take("\u00a4");
    bool isNegative = text.starts_with('(') && text.ends_with(')');
    if (isNegative) text = Trim(text.substr(1, text.size() - 2));
    else if (take("-")) isNegative = true;
    else take("+");
    take("\u00a4");

    std::string plain = isNegative ? "-" : "";
    bool isWhole = true;
    // A digit or a point must come first now. This refuses an empty rest, and a second sign as in
    // "--5".
    if (text.empty() || (text[0] != '.' && !std::isdigit(static_cast<unsigned char>(text[0]))))
        return std::nullopt;
    for (char c : text) {
        if (c == '.' || c == 'e' || c == 'E') isWhole = false;
        // "1,234.5" becomes "1234.5"; a comma after the point or the exponent stays in.
        if (c != ',' || !isWhole) plain += c;
    }
    return plain;
}

// "(1,200)" gives -1200. A fraction such as "2.5" gives 0 and isn't rounded.
template <class T>
static T Whole(std::string_view text) {
    auto plain = Plain(text);
    int64_t whole = 0;
    if (!plain) return 0;
    if (!Core::ReadNumber(*plain, whole)) {  // "3.0" and "1e3" are whole as well
        // 2 to the power of 63, the first value above the int64_t range. The cast below is
        // undefined from there on, so the check must come first.
        constexpr double kEnd = 9223372036854775808.0;
        double number = 0;
        if (!Core::ReadNumber(*plain, number) || number != std::floor(number) || std::abs(number) >= kEnd)
            return 0;
        whole = int64_t(number);
    }
    // "3000000000" fits int64_t but not int, so IntValue gives 0 and not a wrapped number.
    return std::in_range<T>(whole) ? T(whole) : 0;
}
int ConfigValue::IntValue() const {
    return Whole<int>(_text);
}
int64_t ConfigValue::LongValue() const {
    return Whole<int64_t>(_text);
}
double ConfigValue::DoubleValue() const {
    std::string text = _text;
    // Must happen before Plain, which would drop the commas: "2,5" is 2.5 here but 25 for
    // IntValue.
    for (char& c : text)
        if (c == ',') c = '.';
    auto plain = Plain(text);
    double number = 0;
    return plain && Core::ReadNumber(*plain, number) ? number : 0;
}
float ConfigValue::FloatValue() const {
    double value = DoubleValue();
    return std::abs(value) <= double(std::numeric_limits<float>::max()) ? float(value) : 0;
}

// Collects six bits per character and emits a byte as soon as eight are there. "TWE=" brings 18
// bits: two bytes, 0x4D and 0x61, and two bits left over that are dropped.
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
        // Padding may only stand at the end, so a character after '=' spoils the text.
        if (value == kAlphabet.npos || fill) good = false;
        bits = bits << 6 | uint32_t(value & 63);
        count += 6;
        if (count >= 8) bytes.push_back(uint8_t(bits >> (count -= 8)));
    }
    // Padding counts towards the groups of four. An empty text passes and gives no bytes.
    if (good && length % 4 == 0 && fill <= 2) return bytes;
    Core::Velloran::Logger().LogError("\"" + _text +
                                      "\" cannot be parsed to BytesArray, returning empty array");
    return {};
}

std::optional<int> ConfigValue::EnumValue(std::span<const std::pair<const char*, int>> items) const {
    int number = 0, all = 0;
    // A number is taken as it is, even if no item has that value.
    if (Core::ReadNumber(Trim(_text), number)) return number;
    std::string_view rest = _text;
    for (bool goesOn = true; goesOn;) {
        size_t comma = rest.find(',');
        goesOn = comma != rest.npos;
        std::string_view name = Trim(rest.substr(0, comma));
        if (goesOn) rest.remove_prefix(comma + 1);
        auto known = std::find_if(items.begin(), items.end(), [&](auto& item) { return name == item.first; });
        if (known == items.end()) return std::nullopt;
        // Names are joined as flags: items with the values 1 and 4 give 5. A single unknown name
        // refuses the whole list.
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
