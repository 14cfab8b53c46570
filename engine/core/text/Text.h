// Comparisons and changes of texts that mean the same in every locale.
#pragma once
#include <string>
#include <string_view>

namespace eng {

std::string ToLower(std::string_view);  // letters beyond ASCII stay
bool EqualsIgnoringCase(std::string_view, std::string_view);
bool IsBlank(std::string_view);  // empty, or nothing but spaces, tabs and line ends
std::string_view Trim(std::string_view);

}  // namespace eng
