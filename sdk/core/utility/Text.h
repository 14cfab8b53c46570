// Texts whatever their case and the blanks around them, the same in every locale.
#pragma once
#include <string>
#include <string_view>

namespace VelloranSDK::Module::Core {

std::string ToLower(std::string_view);  // letters beyond ASCII stay
bool IsBlank(std::string_view);         // empty, or nothing but spaces, tabs and line ends
std::string_view Trim(std::string_view);

}  // namespace VelloranSDK::Module::Core
