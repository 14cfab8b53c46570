/*
 * Converts text between UTF-8 and UTF-16 one character at a time; a surrogate without its partner
 * comes out of ToUtf8 as U+FFFD.
 */
#include "engine/core/Utf16.h"

#include "engine/core/Utf8.h"

namespace eng {

std::u16string ToUtf16(std::string_view text) {
    std::u16string out;
    out.reserve(text.size());
    for (size_t at = 0; at < text.size();) {
        uint32_t code = NextCharacter(text, at);
        if (code < 0x10000) {
            out += char16_t(code);
        } else {
            // Ten bits go into each half: U+1F600 leaves 0xF600, which gives 0xD83D and 0xDE00.
            out += char16_t(0xD800 + ((code - 0x10000) >> 10));
            out += char16_t(0xDC00 + ((code - 0x10000) & 0x3FF));
        }
    }
    return out;
}

std::string ToUtf8(std::u16string_view units) {
    std::string out;
    for (size_t i = 0; i < units.size(); ++i) {
        uint32_t code = units[i];
        bool isHigh = code >= 0xD800 && code < 0xDC00;
        bool hasLow = i + 1 < units.size() && units[i + 1] >= 0xDC00 && units[i + 1] < 0xE000;
        // Stepping i here uses up the low half, or the next turn would replace it by U+FFFD.
        if (isHigh && hasLow) code = 0x10000 + ((code - 0xD800) << 10) + (units[++i] - 0xDC00);
        else if (code >= 0xD800 && code < 0xE000) code = 0xFFFD;
        AppendCharacter(out, code);
    }
    return out;
}

}  // namespace eng
