#pragma once
#include <charconv>
#include <optional>
#include <string_view>

namespace eng {

// Parses a number, the same in every locale. Empty unless the whole text is exactly one number.
template <class T>
std::optional<T> ParseNumber(std::string_view text) {
    T value{};
    const char* end = text.data() + text.size();
    auto result = std::from_chars(text.data(), end, value);
    if (result.ec != std::errc() || result.ptr != end) return std::nullopt;
    return value;
}

}  // namespace eng
