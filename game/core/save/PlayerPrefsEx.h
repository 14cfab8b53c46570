// Two more kinds of values for the player's store.
#pragma once

struct PlayerPrefsEx {
    static bool GetBool(const std::string& key, bool defaultValue = false);  // kept as 1 or 0
    static void SetBool(const std::string& key, bool value);
    static int64_t GetLong(const std::string& key, int64_t defaultValue = 0);  // kept as a text
    static void SetLong(const std::string& key, int64_t value);
};
