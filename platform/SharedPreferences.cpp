#include "platform/SharedPreferences.h"

#include "engine/storage/Preferences.h"

namespace platform {

// They lie in the player's own store, apart by their prefix: one file is saved safely, and none is lost.
static std::string Own(const std::string& key) {
    return "shared:" + key;
}

std::string SharedPreferences::GetText(const std::string& key, std::string otherwise) {
    return eng::Preferences::GetText(Own(key), std::move(otherwise));
}
int SharedPreferences::GetInt(const std::string& key, int otherwise) {
    return eng::Preferences::GetInt(Own(key), otherwise);
}
void SharedPreferences::SetText(const std::string& key, std::string value) {
    eng::Preferences::SetText(Own(key), std::move(value));
    eng::Preferences::Flush();
}
void SharedPreferences::SetInt(const std::string& key, int value) {
    eng::Preferences::SetInt(Own(key), value);
    eng::Preferences::Flush();
}
void SharedPreferences::Delete(const std::string& key) {
    eng::Preferences::Delete(Own(key));
    eng::Preferences::Flush();
}

}  // namespace platform
