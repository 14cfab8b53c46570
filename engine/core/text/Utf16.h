// Texts as 16-bit units, for code that counts or hashes them. Broken UTF-8 becomes the replacement character.
#pragma once
#include <string>
#include <string_view>

namespace eng {

std::u16string ToUtf16(std::string_view utf8);
std::string ToUtf8(std::u16string_view);

}  // namespace eng
