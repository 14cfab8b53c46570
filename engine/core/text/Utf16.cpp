/*
 * Converts between UTF-8 and UTF-16 one character at a time, leaving the UTF-8 side to
 * NextCharacter and AppendCharacter.
 */
#include "engine/core/text/Utf16.h"

#include "engine/core/text/Utf8.h"

namespace eng {

std::u16string ToUtf16(std::string_view text) {
    std::u16string out;
    out.reserve(text.size());
    for (size_t at = 0; at < text.size();) {
        uint32_t code = NextCharacter(text, at);
        if (code < 0x10000) {
            out += char16_t(code);
        } else {
            // For U+1F600 the subtraction leaves 0xF600: its upper bits, 0x3D, give 0xD83D, and
            // its lower ten, 0x200, give 0xDE00.
            out += char16_t(0xD800 + ((code - 0x10000) >> 10));
            out += char16_t(0xDC00 + ((code - 0x10000) & 0x3FF));
        }
    }
    return out;
}

std::string ToUtf8(std::u16string_view units) {
    std::string out;
    while (!units.empty()) {
        uint32_t code = units[0];
        bool isHigh = code >= 0xD800 && code < 0xDC00;
        // Half a pair on its own uses up one unit, so the unit after it is still read.
        bool isPair = isHigh && units.size() > 1 && units[1] >= 0xDC00 && units[1] < 0xE000;
        if (isPair) code = 0x10000 + ((code - 0xD800) << 10) + (units[1] - 0xDC00);
        else if (code >= 0xD800 && code < 0xE000) code = 0xFFFD;
        AppendCharacter(out, code);
        units.remove_prefix(isPair ? 2 : 1);
    }
    return out;
}

}  // namespace eng
