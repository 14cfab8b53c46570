// What the player has: experience, money, the save, purchases.
#include "engine/content/Scenes.h"
#include "engine/storage/Preferences.h"
#include "game/app/UserData.h"
#include "game/app/versions/LocationsMigrator.h"
#include "game/core/Services.h"
#include "game/core/save/AppDataMigrations.h"
#include "game/dev/console/CommandTable.h"
#include "game/dev/console/ConsoleCommands.h"
#include "game/dev/console/Report.h"
#include "game/dev/console/TextCr.h"
#include "game/economy/items/ItemAvailabilityService.h"
#include "game/economy/items/ItemsRepository.h"
#include "game/economy/items/WeaponDataSO.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/economy/owned/UserStats.h"
#include "game/economy/purchases/PurchasesManager.h"
#include "game/economy/season/BattlePassManager.h"
#include "game/economy/store/PurchasesIAPModule.h"
#include "game/economy/wallet/WalletManager.h"
#include "game/levels/campaign/LocationsService.h"
#include "game/ui/dialogs/DialogPopupBuilder.h"

using GamePurchases::WalletManager;

// Must be the key that AppDataStorage loads from, as SetUserData writes its text here and then
// asks the storage to load.
static constexpr const char* kSaveKey = "user_data";

// ---- Experience and money
static void SetLevel(int level) {
    // Sets the experience that belongs to the level, not the level itself, and saves at once.
    The<UserStats>->SetExpirience(The<UserStats>->GetExpOfLevel(level));
    The<AppDataStorage>->Save();
}

static void PrintUserInfo() {
    Report report("UserInfo");
    report.Line("  #Game").Line("GlobalLevelIndex = ", LocationsService::GetGlobalLevelIndex());
    report.Line("  #Currency");
    // Goes by the wallet's own list, so a new currency turns up in the report without a change
    // here.
    for (const auto& currency : The<WalletManager>->CurrencyData->Items)
        report.Line(currency.Id + " = ", The<WalletManager>->GetCount(currency.Id));
    report.Line().Line("  #Stats").Line("Expirience = ", The<UserStats>->Expirience());
    report.Line("Level = ", The<UserStats>->Level()).Print();
}

// ---- The save
void ConsoleCommands::GetUserData() {
    // Reads the stored text, not the objects in memory, so a change that isn't saved yet is
    // missing. The report gives it twice, plain and encrypted; SetUserData takes the encrypted
    // one, under the same pass phrase.
    std::string text = Preferences::GetText(kSaveKey);
    Report("UserSave")
        .Line(" #JSON")
        .Line(text)
        .Line(" #BIN")
        .Line(TextCr::EncryptToBase64(text, *PassPhrase))
        .Print();
}

// The order of the steps matters. The text is tested before anything is written, the storage loads
// it after that, the repairs work on what was loaded, and the menu comes last so that it starts
// from the new save.
void ConsoleCommands::SetUserData(std::string data) {
    std::string text = TextCr::DecryptFromBase64(data, *PassPhrase);
    // Decryption with a wrong pass phrase may succeed by chance, and give a meaningless text.
    if (text.empty() || !AppDataMigrations::Migrate(text, "").Data)
        throw std::invalid_argument("the text holds no save; nothing was changed");
    LogInfo("{0}", text);
    // From here on the old save is replaced; a text that was refused above never gets this far.
    Preferences::SetText(kSaveKey, text);
    Preferences::Flush();
    // Migrates a second time, now for the storage itself: the call above only tested the text, and
    // its result was dropped.
    The<AppDataStorage>->Load(AppDataMigrations::Migrate);
    // The save may be from another version, with things and levels that don't exist in this one.
    LocationsMigrator::Resolve(LocationsService::GetLocationsData());
    // Has to follow Load, or it would work on the equipment of the old save.
    The<PlayerEquipment>->NormalizeCharacterData();
    The<BattlePassModule::BattlePassManager>->ReloadFromStorage(true);  // it keeps a copy of its own
    Scenes::LoadAsync("MainMenu");
}

void ConsoleCommands::RegisterUserData() {
    CommandTable::Add("user.add_exp", "Add User Expirience",
                      +[](int exp) { The<UserStats>->AddExpirience(exp); }, {"exp"});
    // Has a handler of its own because it saves as well, which the lambda for experience above
    // doesn't ask for.
    CommandTable::Add("user.set_level", "Set User Level", &SetLevel, {"level"});
    // The first argument is the currency's id, of the same kind as those that PrintUserInfo lists.
    CommandTable::Add("user.add_money", "Add Money",
                      +[](int count) { The<WalletManager>->AddSystem("money", count); }, {"count"});
    CommandTable::Add("user.add_gold", "AddGold",
                      +[](int count) { The<WalletManager>->AddSystem("gold", count); }, {"count"});
    CommandTable::Add("user.info", "Print user info", &PrintUserInfo);
    CommandTable::Add("user.getdata", "Get UserData", &GetUserData);
    // The handler takes a std::string, so Read passes the word on unchanged and the decryption is
    // the first to judge it.
    CommandTable::Add("user.setdata", "Import UserData", &SetUserData, {"data"});
}

// ---- Purchases
static void DeleteItems() {
    // Goes through every item that the repository returns, not just those that the player owns, so
    // Remove is also called for keys without a purchase.
    for (const Ref<ItemDataSO>& item : ItemsRepository::GetAllFromType<ItemDataSO>())
        The<Zemko::PurchasesSystem::PurchasesManager>->Remove(item->Key);
}
static void DeleteIAPs() {
    // The store's module may be absent; the command then does nothing.
    if (auto store = The<Zemko::PurchasesSystem::PurchasesIAPModule>) store->DeleteIAPs();
}

void ConsoleCommands::RegisterPurchases() {
    CommandTable::Add("purchases.delete_items", "Delete Purchases", &DeleteItems);
    CommandTable::Add("purchases.delete_iaps", "Delete IAPs", &DeleteIAPs);
}

void ConsoleCommands::ItemAdd(std::string key, int count) {
    The<PlayerEquipment>->AddItemCount(key, count);
}
void ConsoleCommands::ItemBuy(std::string key) {
    // A key for which the repository finds nothing is ignored without a message.
    if (auto item = ItemsRepository::GetFromKey(key)) The<ItemAvailabilityService>->Buy(*item);
}
void ConsoleCommands::WeaponResetUpgrades(std::string key) {
    // Only the upgrade level is set, to 0; whether the player owns the weapon isn't asked.
    if (auto weapon = ItemsRepository::GetFromKey<WeaponDataSO>(key))
        weapon->Upgrades.SetUpgradeLevel(*weapon, 0);
}
void ConsoleCommands::ShowOffer(std::string name) {
    // The name is the last part of a path: "Starter" looks for "SpecialOffers/Starter". If no
    // dialog can be built from it, nothing is shown.
    if (auto offer = Zemko::UISystem::DialogPopupBuilder::TryBuild("SpecialOffers/" + name)) offer->Show();
}
