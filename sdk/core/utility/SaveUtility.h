// Hashes of identifiers, kept to see in a later run whether one changed.
#pragma once
#include <string_view>

namespace VelloranSDK::Module::Core {

// Gives the same hash for the same text in every run.
int StableHash(std::string_view text);

struct SaveUtility {
    static bool HashExists(std::string_view key);
    static int GetHash(std::string_view key);
    static void SaveHash(std::string_view key, std::string_view value);
    static bool IsSaved(std::string_view key, std::string_view value);  // the saved hash is this value's
};

}  // namespace VelloranSDK::Module::Core
