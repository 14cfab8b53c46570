/*
 * Saves a 32-bit hash of a text under a key and compares a later text with it by hash alone.
 */
#include "sdk/core/utility/SaveUtility.h"

#include "engine/core/text/Utf16.h"
#include "engine/storage/Preferences.h"

namespace VelloranSDK::Module::Core {

// Even and odd UTF-16 units feed separate sums, with unsigned wraparound: "a" gives 177604 and
// 5381, hence 372029373. Any change here makes hashes saved earlier stop matching.
int StableHash(std::string_view text) {
    uint32_t sums[2] = {5381, 5381};
    size_t i = 0;
    for (char16_t unit : ToUtf16(text)) {
        if (unit == 0) break;
        uint32_t& sum = sums[i++ % 2];
        sum = (sum * 33) ^ unit;
    }
    return int(sums[0] + sums[1] * 1566083941u);
}

bool SaveUtility::HashExists(std::string_view key) {
    return Preferences::Has(key);
}
int SaveUtility::GetHash(std::string_view key) {
    return Preferences::GetInt(key);
}
void SaveUtility::SaveHash(std::string_view key, std::string_view value) {
    Preferences::SetInt(key, StableHash(value));
}
bool SaveUtility::IsSaved(std::string_view key, std::string_view value) {
    return HashExists(key) && GetHash(key) == StableHash(value);
}

}  // namespace VelloranSDK::Module::Core
