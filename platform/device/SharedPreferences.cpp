/*
 * Reads and writes values by key in a store of its own, which Store opens when it is first needed.
 * Each change is flushed at once instead of waiting for a later save.
 */
#include "platform/device/SharedPreferences.h"

#include "engine/core/PerRun.h"
#include "engine/storage/Preferences.h"

namespace platform {

// A separate file next to the player's, so that it remains when the player's progress is deleted.
static eng::KeyValueStore& Store() {
    static eng::PerRun<eng::KeyValueStore> store;
    const std::string& player = eng::Preferences::Store().Path();
    // Without a player's path this store stays without a file too. Each call checks again, so it
    // opens as soon as there is a path: "a/save" gives "a/save.shared".
    if (!player.empty() && store->Path().empty()) store->Open(player + ".shared");
    return *store;
}

std::string SharedPreferences::GetText(const std::string& key, std::string otherwise) {
    return Store().Get(key, std::move(otherwise));
}
int SharedPreferences::GetInt(const std::string& key, int otherwise) {
    return Store().Get(key, otherwise);
}
void SharedPreferences::SetText(const std::string& key, std::string value) {
    Store().Set(key, std::move(value));
    Store().Flush();
}
void SharedPreferences::SetInt(const std::string& key, int value) {
    Store().Set(key, value);
    Store().Flush();
}
void SharedPreferences::Delete(const std::string& key) {
    Store().Delete(key);
    Store().Flush();
}

}  // namespace platform
