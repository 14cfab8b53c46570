#include "sdk/core/utility/DataSaver.h"

#include "engine/storage/Preferences.h"
#include "sdk/core/ServiceLocator.h"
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
    return Preferences::GetInt(key, otherwise) == 1;
}
std::string PlayerPrefsDataSaver::GetString(const std::string& key, std::string otherwise) const {
    return Preferences::GetText(key, std::move(otherwise));
}
int64_t PlayerPrefsDataSaver::GetDate(const std::string& key, int64_t otherwise) const {
    int64_t value = otherwise;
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
    SetString(key, std::to_string(value), save);
}

// ---- Migration
static constexpr const char* kVersionKey = "LastDataMigrationVersion";

DefaultDataServiceMigrator::DefaultDataServiceMigrator(ServiceLocator& locator,
                                                       std::shared_ptr<IDataSaver> previous)
    : _previous(std::move(previous)), _current(locator.Resolve<IDataSaver>()) {}

void DefaultDataServiceMigrator::MigrateInt(const std::string& key) {
    if (_previous->HasKey(key)) _current->SetInt(key, _previous->GetInt(key));
}
void DefaultDataServiceMigrator::MigrateFloat(const std::string& key) {
    if (_previous->HasKey(key)) _current->SetFloat(key, _previous->GetFloat(key));
}
void DefaultDataServiceMigrator::MigrateBool(const std::string& key) {
    if (_previous->HasKey(key)) _current->SetBool(key, _previous->GetBool(key));
}
void DefaultDataServiceMigrator::MigrateString(const std::string& key) {
    if (_previous->HasKey(key)) _current->SetString(key, _previous->GetString(key));
}
void DefaultDataServiceMigrator::MigrateDateTime(const std::string& key) {
    if (_previous->HasKey(key)) _current->SetDate(key, _previous->GetDate(key));
}
bool DefaultDataServiceMigrator::ShouldMigrateData(const std::string& version) const {
    bool isOther = std::string_view(_previous->Kind()) != _current->Kind();
    return isOther && _current->GetString(kVersionKey) != version;
}
void DefaultDataServiceMigrator::FinishedDataMigration(const std::string& version) {
    _current->SetString(kVersionKey, version, true);
}

}  // namespace VelloranSDK::Module::Core
