#include "engine/core/Utf16.h"

#include <cstdint>

namespace eng {

static constexpr char32_t kBroken = 0xFFFD;

// The next character; moves on by at least one byte.
static char32_t Next(std::string_view text, size_t& at) {
    auto byte = [&](size_t i) { return i < text.size() ? uint8_t(text[i]) : 0u; };
    uint32_t first = byte(at++);
    if (first < 0x80) return first;
    int more = first >= 0xF0 && first < 0xF5   ? 3
               : first >= 0xE0 && first < 0xF0 ? 2
               : first >= 0xC2 && first < 0xE0 ? 1
                                               : 0;
    if (!more) return kBroken;
    char32_t code = first & (0x3F >> more);
    for (int i = 0; i < more; ++i) {
        if ((byte(at) & 0xC0) != 0x80) return kBroken;
        code = code << 6 | (byte(at++) & 0x3F);
    }
    static constexpr char32_t kLeast[] = {0, 0x80, 0x800, 0x10000};
    bool isSurrogate = code >= 0xD800 && code < 0xE000;
    return code < kLeast[more] || code > 0x10FFFF || isSurrogate ? kBroken : code;
}

std::u16string ToUtf16(std::string_view text) {
    std::u16string out;
    out.reserve(text.size());
    for (size_t at = 0; at < text.size();) {
        char32_t code = Next(text, at);
        if (code < 0x10000) {
            out += char16_t(code);
        } else {
            out += char16_t(0xD800 + ((code - 0x10000) >> 10));
            out += char16_t(0xDC00 + ((code - 0x10000) & 0x3FF));
        }
    }
    return out;
}

std::string ToUtf8(std::u16string_view units) {
    std::string out;
    for (size_t i = 0; i < units.size(); ++i) {
        char32_t code = units[i];
        bool isHigh = code >= 0xD800 && code < 0xDC00;
        bool hasLow = i + 1 < units.size() && units[i + 1] >= 0xDC00 && units[i + 1] < 0xE000;
        if (isHigh && hasLow) code = 0x10000 + ((code - 0xD800) << 10) + (units[++i] - 0xDC00);
        else if (code >= 0xD800 && code < 0xE000) code = kBroken;
        auto tail = [&](int shift) { out += char(0x80 | (code >> shift & 63)); };
        if (code < 0x80) out += char(code);
        else if (code < 0x800) out += char(0xC0 | code >> 6), tail(0);
        else if (code < 0x10000) out += char(0xE0 | code >> 12), tail(6), tail(0);
        else out += char(0xF0 | code >> 18), tail(12), tail(6), tail(0);
    }
    return out;
}

}  // namespace eng
