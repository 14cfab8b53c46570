/*
 * Changes and compares texts by their ASCII characters alone, without asking the locale.
 */
#include "engine/core/text/Text.h"

namespace eng {

std::string ToLower(std::string_view text) {
    std::string lower(text);
    for (char& c : lower)
        if (c >= 'A' && c <= 'Z') c = char(c - 'A' + 'a');
    return lower;
}
bool EqualsIgnoringCase(std::string_view a, std::string_view b) {
    return a.size() == b.size() && ToLower(a) == ToLower(b);
}

bool IsBlank(std::string_view text) {
    return Trim(text).empty();
}
std::string_view Trim(std::string_view text) {
    constexpr std::string_view kBlanks = " \t\r\n\f\v";
    size_t begin = text.find_first_not_of(kBlanks);
    // The result points into the caller's text. For " ab " begin is 1 and the last other character
    // is at 2, so 2 characters remain.
    return begin == text.npos ? "" : text.substr(begin, text.find_last_not_of(kBlanks) - begin + 1);
}

}  // namespace eng
