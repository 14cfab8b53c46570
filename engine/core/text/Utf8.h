// The characters of a text.
#pragma once
#include <cstdint>
#include <string>
#include <string_view>

namespace eng {

uint32_t NextCharacter(std::string_view utf8, size_t& byte);  // U+FFFD for invalid UTF-8
void AppendCharacter(std::string& utf8, uint32_t character);
std::string ToUpperUtf8(std::string_view utf8);  // Latin and Cyrillic letters

}  // namespace eng
