/*
 * Rounds by scaling with a power of ten, and writes numbers in fixed notation through
 * std::to_chars, which ignores the locale.
 */
#include "sdk/core/utility/CSharpUtility.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace VelloranSDK::Module::Core {

float CSharpUtility::RoundToDecimal(double value, int decimals) {
    double scale = std::pow(10.0, std::clamp(decimals, 0, 15));
    return float(std::nearbyint(value * scale) / scale);
}

std::string CSharpUtility::ToStringInvariant(double value, int decimals, bool round) {
    if (round) value = double(RoundToDecimal(value, decimals));
    // The largest double has 309 digits before the point; with a sign, the point and 30 decimals
    // that makes 341 characters.
    char text[400];
    auto end =
        std::to_chars(text, text + sizeof text, value, std::chars_format::fixed, std::clamp(decimals, 0, 30));
    return std::string(text, end.ptr);
}

}  // namespace VelloranSDK::Module::Core
