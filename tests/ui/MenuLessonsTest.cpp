// Players who follow the hand learn the menu, and those who don't can play on.
#include <filesystem>

#include "engine/storage/SafeFile.h"
#include "game/core/Services.h"
#include "game/dev/console/CommandTable.h"
#include "game/dev/console/ConsoleCommands.h"
#include "game/economy/items/ItemsRepository.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/economy/season/BattlePassManager.h"
#include "game/economy/wallet/WalletManager.h"
#include "game/levels/campaign/LocationsService.h"
#include "game/ui/attention/AttentionController.h"
#include "game/ui/equipment/EquipmentScreen.h"
#include "tests/ui/PlayedMenu.h"

namespace {

// LeaveMenu is one player's way through the menu, with or without the lessons; LeaveMenuWithKills
// is the same way with restarts in between. Both end when the scene is no longer the main menu.
class MenuLessonsTest : public PlayedMenuTest {
protected:
    // In the order of the campaign. Win checks the name of the running scene, so a level out of
    // place is noticed.
    static constexpr const char* kLevels[] = {"1 Tutorial", "2 Market", "3 Clinic", "4 Desert"};

    // A hand that is visible but doesn't block rays counts as no hand. The result can be null at
    // any moment, so callers wait for it or check it before they press.
    static SceneObject* Hand() {
        SceneObject* hand = Shown("Lessons/Hand");
        return hand && hand->GetComponent<CanvasGroup>()->BlocksRays ? hand : nullptr;
    }
    // The control to press when no hand shows one: out of a dialog, or into the level.
    SceneObject* WayOn() {
        std::string dialog = OpenDialog();
        if (dialog.empty()) return Shown("Screens/Safe/Pages/Missions/LevelInfo/Popup/Play");
        std::string plate = "Dialogs/" + dialog + "/Window/Plate/";
        // Leave is preferred to Go. When the dialog has neither, the result is null and LeaveMenu
        // simply waits and looks again.
        SceneObject* leave = Shown((plate + "Leave").c_str());
        return leave ? leave : Shown((plate + "Go").c_str());
    }

    // Goes from the menu into a level. A player who follows the hand waits a while for it.
    void LeaveMenu(Devices device, bool followsHand) {
        int presses = 0;
        // Counts the seconds since the last press in steps of 0.1. A follower falls back on WayOn
        // once more than 1.5 seconds have passed without a hand; the other player uses it at once.
        for (double handless = 0; Scenes::ActiveName() == "MainMenu";) {
            SceneObject* next = followsHand ? Hand() : nullptr;
            if (!next && (handless > 1.5 || !followsHand)) next = WayOn();
            if (next) {
                // Without a limit, a lesson that leads back to its own beginning would keep the
                // test running for good. The assertion leaves this function only, and the caller
                // goes on.
                ASSERT_LT(++presses, 60) << "he goes in circles at " << next->Path();
                Press(*next->GetComponent<UiRect>(), device);
                handless = 0;
            } else {
                Wait(0.1);
                handless += 0.1;
            }
        }
    }
    // Kills the program after the player's first press, then after the second one, and so on. The next start
    // knows only what was on the disk at that moment.
    void LeaveMenuWithKills(std::string& save) {
        // Life 1 ends after one press, life 2 after two, and so on, so a lesson has to make
        // progress between kills. If no hand comes within 2 seconds, LeaveMenu finishes the way;
        // it returns at once if a level has already been entered.
        for (int life = 1; life < 20; ++life) {
            for (int presses = 0; presses < life; ++presses) {
                if (!Until(2, [] { return Hand(); })) return LeaveMenu(Touch, true);
                Press(*Hand()->GetComponent<UiRect>(), Touch);
            }
            if (Scenes::ActiveName() != "MainMenu") return;
            std::filesystem::path disk = TestFolder();
            std::string next = save + "+";
            SafeFile::Settle();  // the file is missing for a moment while a new one takes its place
            // The copy holds the disk as it was at the kill. What the old run may still write goes
            // to the old name, and the next life starts from "player+", then "player++".
            std::filesystem::copy_file(disk / save, disk / next);
            Start(save = next);
            WaitForMenu();
        }
        FAIL() << "he learns nothing";
    }
    void PlayToTheFifthLevel(Devices device, bool followsHand) {
        for (const char* level : kLevels) {
            // Some levels follow one another without the menu, so the way out of it is taken only
            // when it is there.
            if (Scenes::ActiveName() == "MainMenu") LeaveMenu(device, followsHand);
            Win(level, device);
        }
        LeaveMenu(device, followsHand);
        ASSERT_TRUE(UntilLevelRuns());
        EXPECT_EQ(Scenes::ActiveName(), "5 Cinema");
    }
};

TEST_F(MenuLessonsTest, TheHandLeadsToTheFifthLevelWithABetterGun) {
    for (Devices device : {Touch, Mouse, Gamepad}) {
        SCOPED_TRACE(device);
        Start("player" + std::to_string(device));
        PlayToTheFifthLevel(device, true);
        // These three checks show that the lessons were really followed, since a player who
        // ignores them reaches the fifth level too.
        EXPECT_EQ(The<PlayerEquipment>->GetItemFromSlot(EquipmentSlots::Main), "Weapon_MP5");
        Ref<ItemDataSO> gun = ItemsRepository::GetFromKey("Weapon_MP5");
        EXPECT_EQ(gun->Upgrades.GetUpgradeIndex(*gun), 1);
        EXPECT_EQ(The<PlayerEquipment>->GetOutfit(OutfitTypes::BodyArmor), "Outfit_MailVest");
    }
}

TEST_F(MenuLessonsTest, WhoIgnoresAllLessonsGetsThereToo) {
    Start("player");
    PlayToTheFifthLevel(Touch, false);
}

TEST_F(MenuLessonsTest, WhoLooksAtHatsFirstStillHasTimeToThinkAboutTheGun) {
    Start("player");
    // The first start exists only to have a running game whose progress and money can be set. The
    // second start under the same name then meets a player who is that far.
    ASSERT_TRUE(UntilLevelRuns());
    LocationsService::SetGlobalLevelIndex(11);
    ConsoleCommands::SetOpenLocation(0, true);
    The<GamePurchases::WalletManager>->AddSystem("money", 5000);
    Start("player");
    WaitForMenu();
    Key("Escape");  // closes the news of the next town
    Wait(1);
    Press("Screens/Safe/Tabs/Equipment");
    World::Find<EquipmentScreen>()->ShowHead();
    // Time spent on the hats must not be counted against the pause tested below, so a good deal of
    // it passes here.
    Wait(7);
    const WeaponShop& rack = *World::Find<EquipmentScreen>()->WeaponSection;
    auto isGunChosen = [&] { return rack.SelectedItem() && rack.SelectedItem()->Key == "Famas"; };
    // Follows the hand until the gun is chosen. It can't hang on a missing hand, for the assertion
    // gives up after 2 seconds without one.
    while (!isGunChosen()) {
        ASSERT_TRUE(Until(2, [] { return Hand(); }));
        Press(*Hand()->GetComponent<UiRect>(), Touch);
    }
    // With the gun chosen the hand has to stay away for 4 seconds and come back within the next 4,
    // so the pause may be between 4 and 8 seconds long.
    EXPECT_FALSE(Until(4, [] { return Hand(); }));
    EXPECT_TRUE(Until(4, [] { return Hand(); }));
}

TEST_F(MenuLessonsTest, TheSeasonBeginsOnceWithItsFirstPrizeWithinReach) {
    Preferences::Open(TestFolder() + "/player");
    Preferences::SetText("user_data",
                         R"({"SchemaVersion": 1, "LocationsProgress": {"GlobalLevelIndex": 12}})");
    Start("player");
    ASSERT_TRUE(Until(10, [&] { return OpenDialog() == "Season(Clone)"; }));
    const auto& season = *The<BattlePassModule::BattlePassManager>->ActiveBattlePass;
    // The season starts with exactly the points that its first item requires, so the prize can be
    // taken straight away.
    EXPECT_EQ(season.ExistsPoints(), season.Config->Items.front()->RequiredPoints);
    Wait(0.5);
    // The same save again: the dialog has been shown and must not open a second time.
    Start("player");
    EXPECT_FALSE(Until(5, [&] { return OpenDialog() == "Season(Clone)"; }));
}

TEST_F(MenuLessonsTest, WhoHasTheSeasonsFirstPrizeIsNotLedToIt) {
    Preferences::Open(TestFolder() + "/player");
    Preferences::SetText("user_data",
                         R"({"SchemaVersion": 1, "LocationsProgress": {"GlobalLevelIndex": 11}})");
    Start("player");
    WaitForMenu();
    BattlePassModule::BattlePass& season = *The<BattlePassModule::BattlePassManager>->ActiveBattlePass;
    // The prize is taken while the index is still 11, before the step to 12 at which the season's
    // dialog opens in the test above. The wait of 10 seconds is the same as there, so its absence
    // means something.
    season.TakeReward(season.Config->Items.front()->Key, BattlePassModule::RewardIndexs::Free, "");
    LocationsService::SetGlobalLevelIndex(12);
    Start("player");
    EXPECT_FALSE(Until(10, [&] { return OpenDialog() == "Season(Clone)"; }));
}

TEST_F(MenuLessonsTest, TheConsoleShowsTheSeasonsLessonOnceEachTime) {
    auto isOpen = [&] { return OpenDialog() == "Season(Clone)"; };
    Preferences::Open(TestFolder() + "/player");
    Preferences::SetText("user_data",
                         R"({"SchemaVersion": 1, "LocationsProgress": {"GlobalLevelIndex": 20}})");
    for (const char* time : {"first", "second"}) {
        Start("player");
        WaitForMenu();
        ConsoleCommands::Register();
        // The command has to open the dialog even while attention is paused. After Resume it must
        // not come up again as a lesson that was waiting its turn.
        AttentionController::Pause();  // as while another lesson has the screen
        CommandTable::Run("bp.turorial");
        EXPECT_TRUE(Until(5, isOpen)) << time;
        Wait(1);
        Key("Escape");
        Wait(1);
        AttentionController::Resume();
        EXPECT_FALSE(Until(3, isOpen)) << time;
    }
}

TEST_F(MenuLessonsTest, KilledAtEachStepHeLearnsOn) {
    std::string save = "player";
    Start(save);
    for (const char* level : kLevels) {
        // The save is passed by reference, so each menu begins from the copy that the last one
        // ended with.
        if (Scenes::ActiveName() == "MainMenu") LeaveMenuWithKills(save);
        Win(level, Touch);
    }
    LeaveMenuWithKills(save);
    ASSERT_TRUE(UntilLevelRuns());
    EXPECT_EQ(Scenes::ActiveName(), "5 Cinema");
    EXPECT_EQ(The<PlayerEquipment>->GetItemFromSlot(EquipmentSlots::Main), "Weapon_MP5");
}

}  // namespace
