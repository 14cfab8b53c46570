// The game once kept its progress in single entries of the player's store. These carry them over into the
// document, each kind by itself; the start calls none of them.
#pragma once

class AppDataStorage;
class LocationsDataSO;

struct LegacySaveMigrator {
    // The services must be ready and the catalogue loaded. Those for the equipment and the campaign throw
    // without a storage.
    static void MigrateEquipmentFromJson(Ref<AppDataStorage>);
    static void MigrateItemCounts(Ref<AppDataStorage>);
    static void MigrateCurrency(Ref<AppDataStorage>);
    static void MigrateBattlePass(Ref<AppDataStorage>);
    static void MigratePurchases(Ref<AppDataStorage>);
    static void MigrateItemsState(Ref<AppDataStorage>);
    static void MigrateLocations(Ref<AppDataStorage>, Ref<LocationsDataSO> locationsData);
    static void MigrateAchievements(Ref<AppDataStorage>);
};
