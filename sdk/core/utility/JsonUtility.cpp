/*
 * Turns property values into JSON text and back. Write walks a value recursively and appends to
 * one string. JsonParser descends in the same way with a single position that its methods share:
 * Read counts the depth, ReadKind chooses by the next character, and lists and maps call Read
 * again for their contents. A false from any level travels up to Whole, which then gives nothing,
 * so half-filled values never leave the parser.
 */
#include "sdk/core/utility/JsonUtility.h"

#include <charconv>
#include <cstdio>
#include <utility>

#include "engine/core/text/Utf16.h"
#include "sdk/core/utility/NumberText.h"

namespace VelloranSDK::Module::Core {
namespace {

void WriteText(std::string_view text, std::string& out) {
    out += '"';
    for (char16_t unit : eng::ToUtf16(text)) {
        constexpr std::string_view kNamed = "\b\f\n\r\t", kNames = "bfnrt";
        // Without the limit the cast could cut a larger unit down to a control character: U+010A
        // would become 0x0A and be written as a line break.
        size_t named = unit < 128 ? kNamed.find(char(unit)) : kNamed.npos;
        if (unit == '"' || unit == '\\') {
            out += '\\';
            out += char(unit);
        } else if (unit != 0 && named != kNamed.npos) {
            out += '\\';
            // The two constants run in parallel: a line break is at index 2 in kNamed, and index 2
            // in kNames is the n.
            out += kNames[named];
        } else if (unit >= 32 && unit <= 126) {
            out += char(unit);
        } else {
            // An escape takes six characters and the closing zero, which fit into eight.
            char code[8];
            std::snprintf(code, sizeof code, "\\u%04x", unsigned(unit));
            out += code;
        }
    }
    out += '"';
}

void Write(const PropertyValue& value, std::string& out) {
    std::visit(
        [&]<class T>(const T& v) {
            // bool has to be tested before the integers, because it counts as std::integral and
            // to_string would write 1 for true.
            if constexpr (std::same_as<T, std::monostate>) out += "null";
            else if constexpr (std::same_as<T, bool>) out += v ? "true" : "false";
            else if constexpr (std::integral<T>) out += std::to_string(v);
            else if constexpr (std::floating_point<T>) out += GeneralText(v);
            else if constexpr (std::same_as<T, std::string>) WriteText(v, out);
            else if constexpr (std::same_as<T, PropertyValue::List>) {
                out += '[';
                for (size_t i = 0; i < v.size(); ++i) {
                    if (i) out += ',';
                    Write(v[i], out);
                }
                out += ']';
            } else {
                out += '{';
                // Entries are written in the order the map holds them, so equal maps give equal
                // texts.
                for (bool first = true; const auto& [key, entry] : v) {
                    if (!first) out += ',';
                    first = false;
                    WriteText(key, out);
                    out += ':';
                    Write(entry, out);
                }
                out += '}';
            }
        },
        value.Any());
}

class JsonParser {
public:
    explicit JsonParser(std::string_view text) : _text(text) {}

    std::optional<PropertyValue> Whole() {
        PropertyValue value;
        if (!Read(value)) return std::nullopt;
        SkipBlanks();
        // Only blanks may follow the value; "1 2" gives nothing.
        return _at == _text.size() ? std::optional(std::move(value)) : std::nullopt;
    }

private:
    static constexpr int kDeepest = 100;  // limits the nesting of texts from servers

    // At the end of the text the zero matches no case in ReadKind and falls to ReadNumber, which
    // refuses an empty number.
    char Next() { return _at < _text.size() ? _text[_at] : '\0'; }
    void SkipBlanks() {
        while (_at < _text.size() && std::string_view(" \t\r\n").find(_text[_at]) != std::string_view::npos)
            ++_at;
    }
    // The position passes the word only on a match, so a caller can try "," and then "]" at the
    // same place.
    bool Take(std::string_view word) {
        SkipBlanks();
        if (_text.substr(_at, word.size()) != word) return false;
        _at += word.size();
        return true;
    }

    bool Read(PropertyValue& to) {
        SkipBlanks();
        // The outermost value is depth 1, so 100 levels are read and the 101st is refused. This
        // return leaves _depth raised, which doesn't matter as the whole parse ends with it.
        if (++_depth > kDeepest) return false;
        bool good = ReadKind(to);
        --_depth;
        return good;
    }
    bool ReadKind(PropertyValue& to) {
        switch (Next()) {
            case '"': {
                std::string text;
                bool good = ReadText(text);
                to = std::move(text);
                return good;
            }
            case '[': return ReadList(to);
            case '{': return ReadMap(to);
            case 't': to = true; return Take("true");
            case 'f': to = false; return Take("false");
            case 'n': to = {}; return Take("null");
            default: return ReadNumber(to);
        }
    }
    bool ReadNumber(PropertyValue& to) {
        // Takes the longest run of characters that can occur in a number and leaves the check to
        // the conversion: "1-2" is cut out whole and then refused.
        size_t end = std::min(_text.find_first_not_of("+-.0123456789eE", _at), _text.size());
        std::string_view number = _text.substr(_at, end - _at);
        _at = end;
        int whole = 0;
        int64_t large = 0;
        float single = 0;
        bool isWhole = number.find_first_of(".eE") == number.npos;
        // The smallest fitting type is tried first: 12 becomes an int, 3000000000 an int64_t and
        // 1.5 a float.
        if (isWhole && Core::ReadNumber(number, whole)) to = whole;
        else if (isWhole && Core::ReadNumber(number, large)) to = large;  // times in milliseconds
        else if (!isWhole && Core::ReadNumber(number, single)) to = single;
        else return false;
        return true;
    }
    // The conversion must use up all four characters; "12G4" stops at the G and fails. The unit is
    // only collected here, since it may be half of a pair.
    bool ReadUnit(std::u16string& to) {  // four digits
        std::string_view digits = _text.substr(_at, 4);
        uint16_t code = 0;
        const char* end = digits.data() + digits.size();
        if (digits.size() < 4 || std::from_chars(digits.data(), end, code, 16).ptr != end) return false;
        to += char16_t(code);
        _at += 4;
        return true;
    }
    bool ReadText(std::string& to) {
        std::u16string units;
        // Escaped units are gathered until something else follows, so that both halves of a pair
        // are converted together. Each other branch flushes before it appends, which keeps the
        // characters in order.
        auto flush = [&] { to += eng::ToUtf8(std::exchange(units, {})); };
        ++_at;
        while (_at < _text.size()) {
            char c = _text[_at++];
            if (c == '"') {
                flush();
                return true;
            }
            if (c != '\\') {
                flush();
                to += c;
                continue;
            }
            char escaped = Next();
            ++_at;
            constexpr std::string_view kNames = "bfnrt\"\\/", kMeanings = "\b\f\n\r\t\"\\/";
            if (escaped == 'u') {
                if (!ReadUnit(units)) return false;
            } else if (size_t name = kNames.find(escaped); escaped && name != kNames.npos) {
                flush();
                to += kMeanings[name];
            } else {
                return false;
            }
        }
        return false;
    }
    bool ReadList(PropertyValue& to) {
        PropertyValue::List list;
        ++_at;
        if (!Take("]")) {
            do {
                // Each value is read straight into its new place in the list. After a comma a
                // value must follow, so "[1,]" fails on the bracket.
                if (!Read(list.emplace_back())) return false;
            } while (Take(","));
            if (!Take("]")) return false;
        }
        to = std::move(list);
        return true;
    }
    bool ReadMap(PropertyValue& to) {
        PropertyMap map;
        ++_at;
        if (!Take("}")) {
            do {
                std::string key;
                PropertyValue value;
                SkipBlanks();
                if (Next() != '"' || !ReadText(key) || !Take(":") || !Read(value)) return false;
                // When a key comes twice, the last value wins but keeps the first place:
                // {"a":1,"b":2,"a":3} gives a as 3, then b.
                map.Set(std::move(key), std::move(value));
            } while (Take(","));
            if (!Take("}")) return false;
        }
        to = std::move(map);
        return true;
    }

    // A view only: the caller's text must stay alive while the parser runs.
    std::string_view _text;
    size_t _at = 0;
    int _depth = 0;
};

}  // namespace

std::string JsonUtility::Serialize(const PropertyValue& value) {
    std::string text;
    Write(value, text);
    return text;
}
std::optional<PropertyValue> JsonUtility::Deserialize(std::string_view text) {
    return JsonParser(text).Whole();
}

}  // namespace VelloranSDK::Module::Core
