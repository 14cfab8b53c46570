/*
 * Copies chosen keys from an earlier saver into the one that the locator resolves. A caller asks
 * ShouldMigrateData, calls the Migrate method that fits the type of each key, and ends with
 * FinishedDataMigration and the same version, which is what makes the next ShouldMigrateData say
 * no.
 */
#include "sdk/core/utility/DefaultDataServiceMigrator.h"

#include "sdk/core/utility/DataSaver.h"

namespace VelloranSDK::Module::Core {

static constexpr const char* kVersionKey = "LastDataMigrationVersion";

DefaultDataServiceMigrator::DefaultDataServiceMigrator(ServiceLocator& locator,
                                                       std::shared_ptr<IDataSaver> previous)
    : _previous(std::move(previous)), _current(locator.Resolve<IDataSaver>()) {}

void DefaultDataServiceMigrator::MigrateInt(const std::string& key) {
    // A key that the old saver lacks is skipped; otherwise its fallback of 0 would replace a value
    // in the current one.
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
    // The views compare characters, where two plain char pointers would compare addresses.
    bool isOther = std::string_view(_previous->Kind()) != _current->Kind();
    return isOther && _current->GetString(kVersionKey) != version;
}
void DefaultDataServiceMigrator::FinishedDataMigration(const std::string& version) {
    // The copies were set without a flush, so the marker asks for one.
    _current->SetString(kVersionKey, version, true);
}

}  // namespace VelloranSDK::Module::Core
