/*
 * Maps the saver's value types onto the integers, floats and texts of Preferences. A bool is kept
 * as the integer 1 or 0 and a date as decimal text. A setter changes the value first and flushes
 * only when asked; SetBool and SetDate leave both steps to SetInt and SetString.
 */
#include "sdk/core/utility/DataSaver.h"

#include "engine/storage/Preferences.h"
#include "sdk/core/utility/NumberText.h"

namespace VelloranSDK::Module::Core {

void PlayerPrefsDataSaver::DeleteAll() {
    Preferences::DeleteAll();
}
void PlayerPrefsDataSaver::DeleteKey(const std::string& key) {
    Preferences::Delete(key);
}
void PlayerPrefsDataSaver::Save() {
    Preferences::Flush();
}
bool PlayerPrefsDataSaver::HasKey(const std::string& key) const {
    return Preferences::Has(key);
}
int PlayerPrefsDataSaver::GetInt(const std::string& key, int otherwise) const {
    return Preferences::GetInt(key, otherwise);
}
float PlayerPrefsDataSaver::GetFloat(const std::string& key, float otherwise) const {
    return Preferences::GetFloat(key, otherwise);
}
bool PlayerPrefsDataSaver::GetBool(const std::string& key, bool otherwise) const {
    // Only a stored 1 reads as true; a 2 would read as false. The fallback turns into 1 or 0 on
    // the way in, so it passes the same comparison.
    return Preferences::GetInt(key, otherwise) == 1;
}
std::string PlayerPrefsDataSaver::GetString(const std::string& key, std::string otherwise) const {
    return Preferences::GetText(key, std::move(otherwise));
}
int64_t PlayerPrefsDataSaver::GetDate(const std::string& key, int64_t otherwise) const {
    int64_t value = otherwise;
    // ReadNumber writes to value only on success, so a text that isn't a whole 64-bit number
    // leaves the fallback in place.
    ReadNumber(Preferences::GetText(key), value);
    return value;
}

void PlayerPrefsDataSaver::SetInt(const std::string& key, int value, bool save) {
    Preferences::SetInt(key, value);
    if (save) Save();
}
void PlayerPrefsDataSaver::SetFloat(const std::string& key, float value, bool save) {
    Preferences::SetFloat(key, value);
    if (save) Save();
}
void PlayerPrefsDataSaver::SetBool(const std::string& key, bool value, bool save) {
    SetInt(key, value ? 1 : 0, save);
}
void PlayerPrefsDataSaver::SetString(const std::string& key, std::string value, bool save) {
    Preferences::SetText(key, std::move(value));
    if (save) Save();
}
void PlayerPrefsDataSaver::SetDate(const std::string& key, int64_t value, bool save) {
    // As text, a value beyond the range of int keeps all its digits.
    SetString(key, std::to_string(value), save);
}

}  // namespace VelloranSDK::Module::Core
