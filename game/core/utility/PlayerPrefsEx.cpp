/*
 * Keeps flags as the numbers 1 and 0, and 64-bit numbers as decimal text, on top of Preferences.
 */
#include "game/core/utility/PlayerPrefsEx.h"

#include <charconv>

#include "engine/storage/Preferences.h"

bool PlayerPrefsEx::GetBool(const std::string& key, bool defaultValue) {
    // A stored number other than 1 reads as false, even 2.
    return Preferences::GetInt(key, defaultValue ? 1 : 0) == 1;
}
void PlayerPrefsEx::SetBool(const std::string& key, bool value) {
    Preferences::SetInt(key, value ? 1 : 0);
}

int64_t PlayerPrefsEx::GetLong(const std::string& key, int64_t defaultValue) {
    std::string text = Preferences::GetText(key);
    int64_t value = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // The whole text must be a number that fits: "12x", an empty text and an overflow give
    // defaultValue.
    return error == std::errc() && end == text.data() + text.size() ? value : defaultValue;
}
void PlayerPrefsEx::SetLong(const std::string& key, int64_t value) {
    Preferences::SetText(key, std::to_string(value));
}
