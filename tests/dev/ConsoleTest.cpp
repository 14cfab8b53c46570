// The console as the game starts it: locked, then with all its commands.
#include "engine/core/log/LogLines.h"
#include "game/core/Services.h"
#include "game/dev/console/CommandTable.h"
#include "game/dev/console/ConsoleActivator.h"
#include "game/dev/console/ConsoleCommands.h"
#include "game/dev/console/LogConsole.h"
#include "game/dev/console/TextCr.h"
#include "game/economy/energy/EnergySystem.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/economy/owned/UserStats.h"
#include "game/economy/wallet/WalletManager.h"
#include "game/levels/campaign/LocationsService.h"
#include "tests/StartedGame.h"

using GamePurchases::WalletManager;

namespace {

class ConsoleTest : public StartedGameTest {
protected:
    void Unlock() {
        auto& lock = Place<ConsoleActivator>();
        lock._consoleActivatorCounter = 2;
        lock.TryActivateConsole();
        Frame();
        EXPECT_FALSE(ConsoleActivator::IsActivated);
        lock.TryActivateConsole();
        Frame();
        lock.TryActivateConsole();
        Frame();  // another frame changes nothing
    }
    static int Money() { return The<WalletManager>->GetCount("money"); }
    static std::string Last() { return LogLines::Recent(1)[0].Text; }
};

TEST_F(ConsoleTest, CommandsComeWithTheLock) {
    Start();
    auto console = World::Find<LogConsole>(Inactive::Include);
    ASSERT_TRUE(console);
    EXPECT_FALSE(console->Obj().Active());
    EXPECT_TRUE(CommandTable::All().empty());
    Unlock();
    EXPECT_TRUE(console->Popup->Active());
    EXPECT_FALSE(console->Window->Active());
    size_t count = CommandTable::All().size();
    EXPECT_GT(count, 30u);

    int money = Money();
    console->Submit(" user.add_money  500");
    EXPECT_EQ(Money(), money + 500);
    console->Submit("user.set_level 3");
    EXPECT_EQ(The<UserStats>->Level(), 3);
    console->Submit("user.set_level 0");
    EXPECT_EQ(The<UserStats>->Expirience(), 0);
    console->Submit("user.info");
    EXPECT_NE(Last().find("\nmoney = " + std::to_string(money + 500) + "\n"), std::string::npos);
    for (const char* line :
         {"user.add_mony 5", "user.add_money", "user.add_money 5x", "locations.set_open 0 maybe"})
        console->Submit(line);
    EXPECT_EQ(Money(), money + 500);
    std::vector<std::string> faults = Faults();
    ASSERT_EQ(faults.size(), 4u);
    EXPECT_NE(faults[0].find("did you mean user.add_money"), std::string::npos) << faults[0];

    for (const char* line :
         {"game.end true", "game.overheal", "locations.set_open 99 true", "app.info", "ads.info",
          "app.attention", "bp.add 5", "bp.reset", "dm.reset", "bp.refresh", "purchases.delete_iaps"})
        console->Submit(line);  // no command fails in the menu
    faults = Faults();
    EXPECT_EQ(faults.size(), 4u) << faults.back();
}

TEST_F(ConsoleTest, ASaveComesBackFromItsText) {
    Start();
    Unlock();
    CommandTable::Run("user.add_gold 70");
    CommandTable::Run("locations.set_open 0 true");
    int gold = The<WalletManager>->GetCount("gold");
    CommandTable::Run("user.getdata");
    std::string report = Last(), mark = " #BIN\n";
    size_t begin = report.find(mark) + mark.size();
    std::string exported = report.substr(begin, report.find('\n', begin) - begin);
    EXPECT_EQ(report.find(*ConsoleCommands::PassPhrase), std::string::npos);

    CommandTable::Run("user.add_gold 1000");
    CommandTable::Run("locations.close_all");
    Ref<LocationSO> first = LocationsService::GetLocationsData()->Items[0].Location;
    EXPECT_FALSE(LocationsService::IsLocationComplete(first));
    for (const std::string& wrong : {std::string(), TextCr::EncryptToBase64("", *ConsoleCommands::PassPhrase),
                                     TextCr::EncryptToBase64("[1, 2", *ConsoleCommands::PassPhrase),
                                     TextCr::EncryptToBase64("{}", "another phrase")})
        EXPECT_ANY_THROW(ConsoleCommands::SetUserData(wrong));
    EXPECT_EQ(The<WalletManager>->GetCount("gold"), gold + 1000);
    CommandTable::Run("user.setdata " + exported);
    EXPECT_EQ(The<WalletManager>->GetCount("gold"), gold);
    EXPECT_TRUE(LocationsService::IsLocationComplete(first));
}

TEST_F(ConsoleTest, AnotherVersionsSaveIsMendedAsItComesIn) {
    Start();
    Unlock();
    ConsoleCommands::SetUserData(TextCr::EncryptToBase64(
        R"({"SchemaVersion": 1, "Equipment": {"Characters": [{"SlotMain": "abolished"}]},
            "LocationsProgress": {"Locations": [{"LocationKey": "karrow", "Missions":
                [{"MissionKey": "first_well", "LevelCounter": 3, "CompletedLevels": [true]}]}]}})",
        *ConsoleCommands::PassPhrase));
    EXPECT_EQ(The<PlayerEquipment>->GetItemFromSlot(EquipmentSlots::Main), "Weapon_AKM");
    EXPECT_EQ(LocationsService::GetMissionLevelIndex(LocationsService::GetDefaultMission()), 1);
}

TEST_F(ConsoleTest, EnergyIsNeverSpentBelowNothing) {
    Start();
    Unlock();
    CommandTable::Run("energy.reset");
    CommandTable::Run("energy.add 3");
    CommandTable::Run("energy.remove 5");
    EXPECT_EQ(The<Brimvale::Energy::EnergySystem>->GetCount(), 3);
    EXPECT_EQ(Faults().size(), 1u) << "that nobody had read its record";
}

}  // namespace
