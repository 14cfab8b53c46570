// Progress that was saved before there was a single document for it.
#include "engine/storage/Preferences.h"
#include "game/app/versions/LegacySaveMigrator.h"
#include "game/core/Services.h"
#include "game/core/save/AppDataStorage.h"
#include "game/economy/season/BattlePassManager.h"
#include "game/levels/campaign/LocationsService.h"
#include "tests/StartedGame.h"

namespace {

class LegacySaveTest : public StartedGameTest {
protected:
    LegacySaveTest() { Start(); }
    static AppDataStorage& Storage() { return *The<AppDataStorage>; }
    static const AppData& Data() { return Storage().Data(); }
};

TEST_F(LegacySaveTest, ThingsAndMoneyComeAlong) {
    Preferences::SetText("PlayerEquipmentData", R"({"SelectedCharacter": 0, "Characters": [
        {"Name": "Jo", "PrimarySlot": "Weapon_Stub", "MainSlot": "Weapon_MP5", "ShotgunSlot": "abolished"}]})");
    Preferences::SetInt("Grenade_Frag_count", 12);
    Preferences::SetInt("currency_Gold", 77);
    Preferences::SetInt("Purchase_Famas", 1);
    Preferences::SetInt("Famas_unlocked", 1);
    Preferences::SetInt("Famas_hidden", 1);
    Preferences::SetInt("Famas_upgrades_level", 3);
    LegacySaveMigrator::MigrateEquipmentFromJson(&Storage());
    LegacySaveMigrator::MigrateItemCounts(&Storage());
    LegacySaveMigrator::MigrateCurrency(&Storage());
    LegacySaveMigrator::MigratePurchases(&Storage());
    EXPECT_TRUE(Data().ItemsState.GetVisible("Famas", false));
    LegacySaveMigrator::MigrateItemsState(&Storage());
    EXPECT_FALSE(Data().ItemsState.GetVisible("Famas", true));  // the two migrations read it differently
    EXPECT_TRUE(Data().ItemsState.GetUnlocked("Famas", false));
    EXPECT_EQ(Data().ItemsState.GetUpgradeLevel("Famas", 0), 3);
    EXPECT_EQ(Data().Purchases.Items, std::vector<std::string>{"Famas"});

    const CharacterData& character = Data().Equipment.Characters.at(0);
    EXPECT_EQ(character.Key + " " + character.SlotSidearm + " " + character.SlotMain + character.SlotSpecial,
              "Jo Weapon_Stub Weapon_MP5");
    EXPECT_EQ(Data().Equipment.GetItemCount("Grenade_Frag"), 12);
    EXPECT_EQ(Data().Wallet.Get("gold"), 77);
    EXPECT_EQ(Data().Wallet.Get("money"), 100);
    for (const char* used :
         {"PlayerEquipmentData", "Grenade_Frag_count", "currency_Gold", "Famas_upgrades_level"})
        EXPECT_FALSE(Preferences::Has(used)) << used;
    EXPECT_THROW(LegacySaveMigrator::MigrateEquipmentFromJson({}), std::invalid_argument);
}

TEST_F(LegacySaveTest, TheCampaignAndTheSeasonComeAlong) {
    Preferences::SetInt("LevelIndex", 4);
    Preferences::SetInt("Location_IsComplete_karrow", 1);
    Preferences::SetInt("first_well", 2);
    Preferences::SetInt("first_well_counter", 2);
    Preferences::SetInt("first_well_active", 0);
    Preferences::SetInt("first_well_1 Tutorial_complete", 1);
    Preferences::SetInt("AchievementsStat_KillEnemy", 40);
    Preferences::SetInt("AchievementsReward_Headshots25", 1);
    Preferences::SetText("battlepass_data",
                         R"({"Key": "season_1", "ExistsPoints": 70, "ClaimedRewards": ["tier_01_0"]})");
    LegacySaveMigrator::MigrateLocations(&Storage(), LocationsService::GetLocationsData());
    LegacySaveMigrator::MigrateAchievements(&Storage());
    LegacySaveMigrator::MigrateBattlePass(&Storage());

    Ref<MissionSO> mission = LocationsService::GetDefaultMission();
    EXPECT_EQ(LocationsService::GetGlobalLevelIndex(), 4);
    EXPECT_EQ(LocationsService::GetMissionLevelIndex(mission), 2);
    EXPECT_EQ(LocationsService::GetCompletedLevelCount(mission), 1);
    EXPECT_TRUE(Data().LocationsProgress.Find("first_well")->IsActive);  // it always is
    EXPECT_EQ(Data().Achievements.GetStat("KillEnemy"), 40);
    EXPECT_TRUE(Data().Achievements.IsRewardTaken("Headshots25"));
    EXPECT_EQ(The<BattlePassModule::BattlePassManager>->ActiveBattlePass->ExistsPoints(), 70);
    EXPECT_FALSE(Preferences::Has("LevelIndex") || Preferences::Has("first_well_1 Tutorial_complete"));
}

}  // namespace
