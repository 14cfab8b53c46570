// Rounding and number texts for analytics.
#pragma once
#include <string>

namespace VelloranSDK::Module::Core {

struct CSharpUtility {
    static float RoundToDecimal(double value, int decimals);  // rounds halves to even
    // Always with that many decimals: 90.4 with 2 gives "90.40".
    static std::string ToStringInvariant(double value, int decimals, bool round = false);
};

}  // namespace VelloranSDK::Module::Core
