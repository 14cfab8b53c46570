// Moves saved values when the SDK switches to another way of saving them.
#pragma once
#include <string>

#include "sdk/core/Bindable.h"

namespace VelloranSDK::Module::Core {

class IDataServiceMigration {
    BINDABLE(IDataServiceMigration)
public:
    virtual ~IDataServiceMigration() = default;
    virtual void MigrateInt(const std::string& key) = 0;
    virtual void MigrateFloat(const std::string& key) = 0;
    virtual void MigrateBool(const std::string& key) = 0;
    virtual void MigrateString(const std::string& key) = 0;
    virtual void MigrateDateTime(const std::string& key) = 0;
    virtual bool ShouldMigrateData(const std::string& version) const = 0;
    virtual void FinishedDataMigration(const std::string& version) = 0;
};

}  // namespace VelloranSDK::Module::Core
