/*
 * Reads and writes UTF-8 one character at a time. NextCharacter moves the position by at least one
 * byte, even in broken text, so loops over it come to an end. ToUpperUtf8 reads, changes and
 * writes each character in turn.
 */
#include "engine/core/text/Utf8.h"

namespace eng {

uint32_t NextCharacter(std::string_view text, size_t& at) {
    constexpr uint32_t kBroken = 0xFFFD;
    // The 0 past the end isn't a continuation byte, so a character that is cut off there counts as
    // broken.
    auto byte = [&](size_t i) { return i < text.size() ? uint8_t(text[i]) : 0u; };
    uint32_t first = byte(at++);
    if (first < 0x80) return first;
    int more = first >= 0xF0 && first < 0xF5   ? 3
               : first >= 0xE0 && first < 0xF0 ? 2
               : first >= 0xC2 && first < 0xE0 ? 1
                                               : 0;
    if (!more) return kBroken;
    // Keeps the first byte's share of the code: the mask is 0x1F, 0x0F or 0x07 for 1, 2 or 3 more
    // bytes.
    uint32_t code = first & (0x3F >> more);
    for (int i = 0; i < more; ++i) {
        // The byte that doesn't fit isn't skipped: the next call reads it as a first byte.
        if ((byte(at) & 0xC0) != 0x80) return kBroken;
        code = code << 6 | (byte(at++) & 0x3F);
    }
    // The least code that needs each length; a smaller one was written with too many bytes.
    static constexpr uint32_t kLeast[] = {0, 0x80, 0x800, 0x10000};
    bool isSurrogate = code >= 0xD800 && code < 0xE000;
    return code < kLeast[more] || code > 0x10FFFF || isSurrogate ? kBroken : code;
}

void AppendCharacter(std::string& out, uint32_t code) {
    auto tail = [&](int shift) { out += char(0x80 | (code >> shift & 63)); };
    if (code < 0x80) out += char(code);
    else if (code < 0x800) {
        out += char(0xC0 | code >> 6);
        tail(0);
    } else if (code < 0x10000) {
        out += char(0xE0 | code >> 12);
        tail(6);
        tail(0);
    } else {
        out += char(0xF0 | code >> 18);
        tail(12);
        tail(6);
        tail(0);
    }
}

static uint32_t Capital(uint32_t letter) {
    auto isBetween = [letter](uint32_t first, uint32_t last) { return letter >= first && letter <= last; };
    if (isBetween('a', 'z') || isBetween(0x430, 0x44F)) return letter - 0x20;
    // 0xF7 is the division sign, and 0xFF is left out because its capital isn't 0x20 below it.
    if (isBetween(0xE0, 0xFE) && letter != 0xF7) return letter - 0x20;
    if (isBetween(0x450, 0x45F)) return letter - 0x50;
    return letter;
}
std::string ToUpperUtf8(std::string_view text) {
    std::string result;
    for (size_t at = 0; at < text.size();) AppendCharacter(result, Capital(NextCharacter(text, at)));
    return result;
}

}  // namespace eng
