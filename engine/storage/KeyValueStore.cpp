/*
 * Keeps typed entries in one map and exchanges them with a SafeFile as JSON. Open fills the map
 * from three lists, one for each type, and Flush sorts it back into them. An empty _path means
 * that nothing is written, which protects a file that exists but could not be read.
 */
#include "engine/storage/KeyValueStore.h"

#include "engine/content/Json.h"
#include "engine/core/log/Log.h"
#include "engine/storage/SafeFile.h"

namespace eng {

// What the file holds.
struct StoredEntries {
    std::map<std::string, int> Whole;
    std::map<std::string, float> Numbers;
    std::map<std::string, std::string> Texts;
};
RECORD(StoredEntries, Whole, Numbers, Texts)

void KeyValueStore::Open(std::string path) {
    *this = {};
    SafeFile::Settle();  // the file may be open already, with a write on its way
    std::optional<std::string> text;
    if (!SafeFile::Read(path, text)) {
        // Asked for before the path is moved away. _path stays empty, so Flush refuses until
        // Reopen succeeds.
        _fault = SafeFile::FaultOf(path);
        _refused = std::move(path);
        return;
    }
    _path = std::move(path);
    if (!text) return;
    auto stored = FromJson<StoredEntries>(*text);
    if (!stored) return LogError("{0} holds no entries", _path);
    for (auto& [key, value] : stored->Whole) Set(key, value);
    for (auto& [key, value] : stored->Numbers) Set(key, value);
    for (auto& [key, value] : stored->Texts) Set(key, std::move(value));
    // Set has marked the loaded entries as changes, but they are what the file holds.
    _hasChanges = false;
}

void KeyValueStore::Delete(std::string_view key) {
    auto found = _entries.find(key);
    if (found == _entries.end()) return;
    _entries.erase(found);
    _hasChanges = true;
}

std::string KeyValueStore::Fault() const {
    return _path.empty() ? _fault : SafeFile::FaultOf(_path);
}
void KeyValueStore::OpenNothing(std::string fault) {
    *this = {};
    _fault = std::move(fault);
}

bool KeyValueStore::Flush() {
    if (_path.empty()) return false;
    StoredEntries stored;
    for (auto& [key, entry] : _entries) {
        if (auto* whole = std::get_if<int>(&entry))
            stored.Whole.emplace_hint(stored.Whole.end(), key, *whole);
        else if (auto* number = std::get_if<float>(&entry))
            stored.Numbers.emplace_hint(stored.Numbers.end(), key, *number);
        else stored.Texts.emplace_hint(stored.Texts.end(), key, std::get<std::string>(entry));
    }
    _hasChanges = false;
    // The text is only queued here, so the result tells of an earlier write.
    return SafeFile::Write(_path, ToJson(stored));
}

}  // namespace eng
