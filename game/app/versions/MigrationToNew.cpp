#include "game/app/versions/MigrationToNew.h"

#include "engine/navigation/Navigation.h"
#include "engine/program/App.h"
#include "engine/storage/Preferences.h"
#include "game/app/versions/LocationsMigrator.h"
#include "game/levels/campaign/LocationsService.h"

DESCRIBE(MigrationToNew) {}

std::string MigrationToNew::ResolveVersion() const {
    return *App::Version;
}
void MigrationToNew::Resolve() {
    LocationsMigrator::Resolve(LocationsService::GetLocationsData());
    Navigation::ClearCache();  // the old version's levels would stay in it
    Preferences::Flush();
}
