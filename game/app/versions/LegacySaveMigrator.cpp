#include "game/app/versions/LegacySaveMigrator.h"

#include "engine/content/Json.h"
#include "engine/storage/Preferences.h"
#include "game/core/Services.h"
#include "game/core/save/AppDataStorage.h"
#include "game/core/save/PlayerPrefsEx.h"
#include "game/economy/items/ItemsRepository.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/economy/purchases/PurchasesStorages.h"
#include "game/economy/season/BattlePassManager.h"
#include "game/levels/campaign/LevelInfoSO.h"
#include "game/levels/campaign/LocationSO.h"
#include "game/levels/campaign/LocationsDataSO.h"
#include "game/levels/campaign/MissionSO.h"

// ---- Old entries
static std::optional<int> TakeInt(const std::string& key) {
    if (!Preferences::Has(key)) return std::nullopt;
    int value = Preferences::GetInt(key);
    Preferences::Delete(key);
    return value;
}
static std::optional<bool> TakeBool(const std::string& key) {
    auto value = TakeInt(key);
    return value ? std::optional(*value == 1) : std::nullopt;
}

template <class F>
static void ForItems(F call) {
    Ref<ItemsListSO> catalogue = ItemsRepository::GetSourceList();
    if (!catalogue) return;
    for (const Ref<ItemDataSO>& item : catalogue->Items)
        if (item && !item->Key.empty()) call(item->Key);
}
static AppDataStorage& Need(const Ref<AppDataStorage>& storage) {
    if (!storage) throw std::invalid_argument("storage");
    return *storage;
}

// ---- Equipment and outfits
struct LegacyCharacter {
    std::string Name, PrimarySlot, MainSlot, ShotgunSlot, SniperSlot, ThrowingSlot1, ThrowingSlot2,
        UsageSlot1, UsageSlot2, EquipHead, EquipBody, EquipPants, EquipBoots, ClothSkin;
};
RECORD(LegacyCharacter, Name, PrimarySlot, MainSlot, ShotgunSlot, SniperSlot, ThrowingSlot1, ThrowingSlot2,
       UsageSlot1, UsageSlot2, EquipHead, EquipBody, EquipPants, EquipBoots, ClothSkin)
struct LegacyPlayerEquipment {
    int SelectedCharacter = 0;
    std::optional<std::vector<LegacyCharacter>> Characters;
};
RECORD(LegacyPlayerEquipment, SelectedCharacter, Characters)

static CharacterData ConvertCharacter(const LegacyCharacter& old) {
    return {.Key = old.Name,
            .SlotSidearm = old.PrimarySlot,
            .SlotMain = old.MainSlot,
            .SlotSniper = old.SniperSlot,
            .SlotSpecial = old.ShotgunSlot,
            .SlotThrowable1 = old.ThrowingSlot1,
            .SlotThrowable2 = old.ThrowingSlot2,
            .SlotUtility1 = old.UsageSlot1,
            .SlotUtility2 = old.UsageSlot2,
            .EquipHead = old.EquipHead,
            .EquipBody = old.EquipBody,
            .EquipPants = old.EquipPants,
            .EquipBoots = old.EquipBoots,
            .Skin = old.ClothSkin};
}

void LegacySaveMigrator::MigrateEquipmentFromJson(Ref<AppDataStorage> storage) {
    const char* const key = "PlayerEquipmentData";
    AppDataStorage& save = Need(storage);
    auto old = FromJson<LegacyPlayerEquipment>(Preferences::GetText(key));
    if (!old) return;
    save.Edit([&](AppData& data) {
        PlayerEquipmentData& equipment = data.Equipment;
        equipment.SelectedCharacter = old->SelectedCharacter;
        if (!old->Characters) return;
        equipment.Characters.clear();
        for (const LegacyCharacter& character : *old->Characters)
            equipment.Characters.push_back(ConvertCharacter(character));
    });
    The<PlayerEquipment>->NormalizeCharacterData();
    Preferences::Delete(key);
    Preferences::Flush();
}

void LegacySaveMigrator::MigrateItemCounts(Ref<AppDataStorage> storage) {
    ForItems([&](const std::string& key) {
        if (auto count = TakeInt(key + "_count"))
            storage->Edit([&](AppData& data) { data.Equipment.SetItemCount(key, *count); });
    });
    storage->Save();
    Preferences::Flush();
}

// ---- Money, the season, purchases
void LegacySaveMigrator::MigrateCurrency(Ref<AppDataStorage> storage) {
    for (auto type : {GamePurchases::CurrencyTypes::Money, GamePurchases::CurrencyTypes::Gold})
        if (auto value = TakeInt(std::string("currency_") + NameOf(type)))
            storage->Edit([&](AppData& data) {
                data.Wallet.Set(GamePurchases::CurrencyTypesUtil::ToId(type), *value);
            });
    storage->Save();
    Preferences::Flush();
}

void LegacySaveMigrator::MigrateBattlePass(Ref<AppDataStorage> storage) {
    const char* const key = "battlepass_data";
    auto old = FromJson<BattlePassModule::BattlePassData>(Preferences::GetText(key));
    if (!old || old->Key.empty()) return;
    storage->Edit([&](AppData& data) { data.BattlePass = *old; });
    storage->Save();
    Preferences::Delete(key);
    Preferences::Flush();
    The<BattlePassModule::BattlePassManager>->ReloadFromStorage(false);
}

void LegacySaveMigrator::MigratePurchases(Ref<AppDataStorage> storage) {
    Zemko::PurchasesSystem::PurchasesPlayerPrefsStorage old;
    storage->Edit([&](AppData& data) {
        std::vector<std::string>& keys = data.Purchases.Items;
        ItemsStateData& states = data.ItemsState;
        ForItems([&](const std::string& key) {
            if (old.Exists(key) && std::find(keys.begin(), keys.end(), key) == keys.end())
                keys.push_back(key);
            if (PlayerPrefsEx::GetBool(key + "_unlocked")) states.SetUnlocked(key, true);
            if (PlayerPrefsEx::GetBool(key + "_hidden")) states.SetVisible(key, true);
        });
    });
    storage->Save();
}

void LegacySaveMigrator::MigrateItemsState(Ref<AppDataStorage> storage) {
    storage->Edit([&](AppData& data) {
        ItemsStateData& states = data.ItemsState;
        ForItems([&](const std::string& key) {
            if (Preferences::Has(key + "_unlocked"))
                states.SetUnlocked(key, PlayerPrefsEx::GetBool(key + "_unlocked"));
            if (Preferences::Has(key + "_hidden"))
                states.SetVisible(key, !PlayerPrefsEx::GetBool(key + "_hidden"));
            if (auto level = TakeInt(key + "_upgrades_level")) states.SetUpgradeLevel(key, *level);
        });
    });
    storage->Save();
}

// ---- The campaign
static void MigrateMission(const MissionSO& mission, MissionProgressData& progress) {
    if (auto index = TakeInt(mission.Key)) progress.LevelIndex = *index;
    if (auto counter = TakeInt(mission.Key + "_counter")) progress.LevelCounter = *counter;
    auto isActive = TakeBool(mission.Key + "_active");
    if (mission.AllwaysActive) progress.IsActive = true;
    else if (isActive) progress.IsActive = *isActive;
    progress.CompletedLevels.clear();
    for (const Ref<LevelInfoSO>& level : mission.Levels) {
        std::string key = level ? mission.Key + "_" + level->SceneName + "_complete" : "";
        progress.CompletedLevels.push_back(level && !level->SceneName.empty() &&
                                           TakeBool(key).value_or(false));
    }
}

void LegacySaveMigrator::MigrateLocations(Ref<AppDataStorage> storage, Ref<LocationsDataSO> locationsData) {
    AppDataStorage& save = Need(storage);
    if (!locationsData) return;
    save.Edit([&](AppData& data) {
        LocationsProgressData& progress = data.LocationsProgress;
        if (auto level = TakeInt("LevelIndex")) progress.GlobalLevelIndex = std::max(*level, 1);
        for (const auto& entry : locationsData->Items) {
            if (!entry.Location) continue;
            LocationProgressData& location = progress.GetOrCreate(entry.Location->Key);
            if (auto handled = TakeBool("Location_IsComplete_" + entry.Location->Key))
                location.CompletionHandled = *handled;
            for (const auto& mission : entry.Location->Missions)
                if (mission.Mission)
                    MigrateMission(*mission.Mission, location.GetOrCreate(mission.Mission->Key,
                                                                          mission.Mission->AllwaysActive));
        }
    });
    save.Save();
    Preferences::Flush();
}

// ---- Achievements
void LegacySaveMigrator::MigrateAchievements(Ref<AppDataStorage> storage) {
    if (!storage) return;
    storage->Edit([&](AppData& data) {
        AchievementsData& achievements = data.Achievements;
        for (const char* stat : {"BuyItems", "Headshots", "KillEnemy", "KillBoss", "ScoreGoal"})
            if (auto value = TakeInt(std::string("AchievementsStat_") + stat))
                achievements.SetStat(stat, *value);
        for (const char* reward : {"Buy3Items", "Headshots25", "Headshots50", "Headshots100", "Headshots250",
                                   "Headshots350", "Kill50Enemy", "Kill150Enemy", "Kill250Enemy",
                                   "Kill500Enemy", "Kill1000Enemy", "KillTheBoss", "ScoreGoal"})
            if (TakeBool(std::string("AchievementsReward_") + reward).value_or(false))
                achievements.SetRewardTaken(reward, true);
    });
    storage->Save();
    Preferences::Flush();
}
