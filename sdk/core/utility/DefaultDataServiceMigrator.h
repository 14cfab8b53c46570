// Copies single values from the previous saver to the one that is bound now.
#pragma once
#include <string>

#include "sdk/core/ServiceLocator.h"
#include "sdk/core/utility/IDataServiceMigration.h"

namespace VelloranSDK::Module::Core {

// The declaration is enough here, since the class only holds shared pointers to it.
class IDataSaver;

class DefaultDataServiceMigrator : public IDataServiceMigration {
    BINDABLE(DefaultDataServiceMigrator, IDataServiceMigration)
public:
    // The current saver is resolved once, at construction; a later binding doesn't reach this
    // object.
    DefaultDataServiceMigrator(ServiceLocator& locator, std::shared_ptr<IDataSaver> previous);
    void MigrateInt(const std::string& key) override;
    void MigrateFloat(const std::string& key) override;
    void MigrateBool(const std::string& key) override;
    void MigrateString(const std::string& key) override;
    void MigrateDateTime(const std::string& key) override;
    // Versions are compared for equality, not for order: with "1.3" stored, "1.2" asks for a
    // migration just as "1.4" does.
    bool ShouldMigrateData(const std::string& version) const override;
    void FinishedDataMigration(const std::string& version) override;

private:
    std::shared_ptr<IDataSaver> _previous, _current;
};

}  // namespace VelloranSDK::Module::Core
