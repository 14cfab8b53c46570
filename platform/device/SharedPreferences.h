// The store that all programs' modules on a machine share: the consent form leaves its answers there. Only
// outside services write to it; the game just reads.
#pragma once
#include <string>

namespace platform {

class SharedPreferences {
public:
    static std::string GetText(const std::string& key, std::string otherwise = "");
    static int GetInt(const std::string& key, int otherwise = 0);

    // For the local implementations of outside services.
    static void SetText(const std::string& key, std::string value);
    static void SetInt(const std::string& key, int value);
    static void Delete(const std::string& key);
};

}  // namespace platform
