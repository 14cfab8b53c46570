// The game once saved its progress in single entries of the player's store. These functions copy the entries
// into the document, each kind separately. The start doesn't call them.
#pragma once

class AppDataStorage;
class LocationsDataSO;

struct LegacySaveMigrator {
    // The services must be ready and the catalogue loaded. The functions for the equipment and the campaign
    // throw without a storage.
    static void MigrateEquipmentFromJson(Ref<AppDataStorage>);
    static void MigrateItemCounts(Ref<AppDataStorage>);
    static void MigrateCurrency(Ref<AppDataStorage>);
    static void MigrateBattlePass(Ref<AppDataStorage>);
    static void MigratePurchases(Ref<AppDataStorage>);
    static void MigrateItemsState(Ref<AppDataStorage>);
    static void MigrateLocations(Ref<AppDataStorage>, Ref<LocationsDataSO> locationsData);
    static void MigrateAchievements(Ref<AppDataStorage>);
};
