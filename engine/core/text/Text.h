// Comparisons and changes of texts that mean the same in every locale.
#pragma once
#include <string>
#include <string_view>

namespace eng {

std::string ToLower(std::string_view);  // letters beyond ASCII stay
bool EqualsIgnoringCase(std::string_view, std::string_view);
std::string_view Trim(std::string_view);  // without spaces, tabs and line ends around it
bool IsBlank(std::string_view);           // nothing is left after Trim

}  // namespace eng
