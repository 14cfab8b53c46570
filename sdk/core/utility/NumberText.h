// Numbers as texts, the same in every country.
#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace VelloranSDK::Module::Core {

// The shortest text with at most 7 (float) or 15 (double) significant digits: "0.1", "1E+20".
std::string GeneralText(float);
std::string GeneralText(double);

// The whole text must be the number. False otherwise, and when the number doesn't fit.
bool ReadNumber(std::string_view, int&);
bool ReadNumber(std::string_view, int64_t&);
bool ReadNumber(std::string_view, float&);
bool ReadNumber(std::string_view, double&);
std::optional<bool> ReadTruth(std::string_view);  // "true" and "false" in any case

}  // namespace VelloranSDK::Module::Core
