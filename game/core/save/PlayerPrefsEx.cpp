#include "game/core/save/PlayerPrefsEx.h"

#include "engine/core/text/ParseNumber.h"
#include "engine/storage/Preferences.h"

bool PlayerPrefsEx::GetBool(const std::string& key, bool defaultValue) {
    return Preferences::GetInt(key, defaultValue ? 1 : 0) == 1;
}
void PlayerPrefsEx::SetBool(const std::string& key, bool value) {
    Preferences::SetInt(key, value ? 1 : 0);
}

int64_t PlayerPrefsEx::GetLong(const std::string& key, int64_t defaultValue) {
    return ParseNumber<int64_t>(Preferences::GetText(key)).value_or(defaultValue);
}
void PlayerPrefsEx::SetLong(const std::string& key, int64_t value) {
    Preferences::SetText(key, std::to_string(value));
}
