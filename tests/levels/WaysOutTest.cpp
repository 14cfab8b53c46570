// However a level is left, the game goes on: the next level can be played, and what was won is kept.
#include <filesystem>

#include "engine/input/Input.h"
#include "engine/storage/Preferences.h"
#include "engine/ui/text/Label.h"
#include "game/autoplayer/AutoPlayerInput.h"
#include "game/autoplayer/AutoPlayerTarget.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/core/Services.h"
#include "game/core/events/GameEvents.h"
#include "game/core/save/AppDataStorage.h"
#include "game/economy/owned/PlayerEquipment.h"
#include "game/levels/campaign/LocationsService.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/health/PlayerHealth.h"
#include "game/ui/hud/ExitLevelDialog.h"
#include "game/ui/hud/GameCanvas.h"
#include "game/ui/lessons/level/AIDUsageTutorial.h"
#include "game/ui/results/WinScreen.h"
#include "platform/ads/AdPage.h"
#include "platform/device/Device.h"
#include "tests/levels/PlayedGame.h"

namespace {

// Each test begins in the middle of the first level's fight, leaves it in one way and then checks
// what comes next. Calling Start("player") again plays the part of closing and reopening the game:
// only what was saved under that name can carry over.
class WaysOutTest : public PlayedGameTest {
protected:
    WaysOutTest() {
        Start("player");
        EXPECT_TRUE(UntilLevelRuns());
        // A condition that is never true turns Until into a plain wait, and its result is ignored.
        Until(6, [] { return false; });  // the fight has begun
    }

    // Looked up at each call, since a restart or the next level brings another manager and another
    // player. A reference kept over such a change would point to the old ones.
    LevelManager& Level() { return *The<LevelManager>; }
    const PlayerHumanoid& Player() { return *Level().GetPlayer(); }

    void Touch(SceneObject& control) { Tap(control.GetComponent<UiRect>()->ScreenBox().Centre()); }
    // Waits up to 20 seconds for the target to be on offer and touches it a single time. It
    // returns false if it doesn't appear, so callers wrap it in ASSERT_TRUE.
    bool TouchOnce(const char* target) {
        if (!Until(20, [&] { return AutoPlayerInput::Exists(target); })) return false;
        Touch(AutoPlayerTargetRegistry::TryGet(target)->Obj());
        return true;
    }

    // Expects that the level runs, if need be after a start from the menu, and that a held finger fires.
    void ExpectPlayedLevel(const std::string& scene) {
        Person person(1);
        ASSERT_TRUE(UntilLevelRuns(&person));
        EXPECT_EQ(Scenes::ActiveName(), scene);
        // A new try starts with full health, even after a death or a restart in mid-fight.
        EXPECT_EQ(Player().HealthController->GetHealth(), Player().HealthController->MaxHealth);
        // The finger goes down only when he is ready and in cover; otherwise the 5 seconds below
        // could run out while he is still on his way.
        ASSERT_TRUE(Until(20, [&] {
            return Player().Controlled->CombatController->IsCombatReady &&
                   Player().Controlled->Cover()->InCover();
        }));
        Vec2 fire = Middle("Hud/Controls/Safe/Shoot");
        Input::FingerDown(5, fire);
        // An EXPECT doesn't leave the method, so the finger is lifted even when no shot comes.
        EXPECT_TRUE(Until(5, [&] { return Player().Controlled->CombatController->CanShoot; }));
        Input::FingerUp(5, fire);
    }
};

TEST_F(WaysOutTest, AWonLevelLeadsToTheNextOne) {
    Level().LevelEnd(true);
    ASSERT_TRUE(TouchOnce("win_screen_claim"));
    ASSERT_TRUE(Until(20, [] { return Scenes::ActiveName() == "2 Market"; }));
    ExpectPlayedLevel("2 Market");
    // The second start shows that the next level is read from the save and isn't just remembered
    // by the running game.
    Start("player");
    ExpectPlayedLevel("2 Market");
    EXPECT_EQ(LocationsService::GetGlobalLevelIndex(), 2);
}

TEST_F(WaysOutTest, ALostLevelBeginsAnew) {
    Player().HealthController->Kill();
    ASSERT_TRUE(Until(20, [] { return Shown("Hud/Fail"); }));
    The<GameCanvas>->ShowControlls();  // a scripted moment ends after his death
    ASSERT_TRUE(TouchOnce("fail_screen_again"));
    ASSERT_TRUE(Until(20, [] { return State() == LevelManager::States::None; }));
    ExpectPlayedLevel("1 Tutorial");
}

TEST_F(WaysOutTest, SoDoesASceneThatIsNoLevel) {
    Scenes::LoadNow("Moments");
    for (int loss = 1; loss <= 2; ++loss) {
        ASSERT_TRUE(UntilLevelRuns());
        // The scene has the same name before and after, so the name can't show a reload. The
        // reference turns empty once the old manager is destroyed. The second round proves that
        // the reloaded scene can be lost and begun anew as well.
        Ref<LevelManager> lost = &Level();
        Player().HealthController->Kill();
        ASSERT_TRUE(TouchOnce("fail_screen_again"));
        EXPECT_TRUE(Until(20, [&] { return !lost && Scenes::ActiveName() == "Moments"; }));
    }
}

TEST_F(WaysOutTest, TheAutomatedPlayerFightsOnWithoutAGrenade) {
    // Goes through a copy of the list, because AddItemCount changes the counts while the loop
    // runs. Adding the negative count brings each item to 0.
    for (auto& count : std::vector(The<AppDataStorage>->Data().Equipment.ItemCounts))
        The<PlayerEquipment>->AddItemCount(count.ItemKey, -count.Count);
    Start("player");
    Person person(1);
    ASSERT_TRUE(UntilLevelRuns());
    ASSERT_TRUE(Until(
        200, [] { return AutoPlayerInput::Exists("select_grenade"); }, &person));
    // The automated player takes over at the moment when the grenade button is on offer, though he
    // owns none. He must not wait for it forever but fire again.
    LetTheAutomatedPlayerPlay();
    Until(5, [] { return false; });
    EXPECT_TRUE(Until(20, [&] { return Player().Controlled->CombatController->CanShoot; }));
}

TEST_F(WaysOutTest, TheAutomatedPlayerGoesOnAfterALoss) {
    LetTheAutomatedPlayerPlay();
    // Asks for the player anew at each call, so the same check also follows the one who appears
    // after the loss.
    auto isFiring = [&] { return Player().Controlled->CombatController->CanShoot; };
    ASSERT_TRUE(Until(20, isFiring));
    Player().HealthController->Kill();
    ASSERT_TRUE(Until(20, [] { return State() == LevelManager::States::None; }));
    ASSERT_TRUE(UntilLevelRuns());
    EXPECT_TRUE(Until(20, isFiring));
}

TEST_F(WaysOutTest, TheAutomatedPlayerPressesAgainOnceTheWindowIsBack) {
    LetTheAutomatedPlayerPlay();
    auto isFiring = [&] { return Player().Controlled->CombatController->CanShoot; };
    ASSERT_TRUE(Until(20, isFiring));
    // Where a soldier stands free, he looks out even while nobody presses.
    Player().Controlled->Cover()->StandingType = Shelter::ShelterType::Empty;
    // The focus goes and returns without a frame in between. He first has to stop firing, which
    // proves that the old press was let go; only then does firing again show a new press.
    World::SetFocused(false);
    World::SetFocused(true);
    EXPECT_TRUE(Until(1, [&] { return !isFiring(); }));
    EXPECT_TRUE(Until(5, isFiring));
}

TEST_F(WaysOutTest, ALevelIsBegunAnewInItsMiddle) {
    Level().Restart();
    // The level was running when Restart was called. Without this wait the old run could be taken
    // for the new one.
    ASSERT_TRUE(Until(20, [] { return State() == LevelManager::States::None; }));
    ExpectPlayedLevel("1 Tutorial");
}

TEST_F(WaysOutTest, WhoLeavesALevelComesBackFromTheMenu) {
    ASSERT_TRUE(Until(20, [] { return Shown("Hud/Controls"); }));  // with the aiming zone
    Until(1, [] { return false; });
    World::FindObject("Hud/Corner/Menu")->SetActive(true);  // the first level has none yet
    Touch(*World::FindObject("Hud/Corner/Menu"));
    ASSERT_TRUE(Until(5, [] { return World::Find<ExitLevelDialog>(); }));
    Until(1, [] { return false; });
    // The fight stands still while the dialog is open, though the test's own waiting goes on.
    EXPECT_EQ(Time::Scale, 0);
    Touch(*World::Find<ExitLevelDialog>()->Obj().FindBelow("Leave"));
    ASSERT_TRUE(Until(20, [] { return Scenes::ActiveName() == "MainMenu"; }));
    ExpectPlayedLevel("1 Tutorial");
}

TEST_F(WaysOutTest, AKeyPausesAndGoesOn) {
    // In his shelter the aiming zone covers the whole screen. Before there is a menu, the player can only
    // close the game.
    for (int level : {1, LocationsService::GetGlobalLevelIndex() + 10}) {
        // The levels are 1 and 11, worked out before the loop starts. In the first a key only
        // stops the time; in the eleventh it opens the dialog too.
        LocationsService::SetGlobalLevelIndex(level);
        // Each key has to do both, pause and go on. A frame passes between down and up so that the
        // game sees the key held.
        for (const char* key : {"Escape", "AC Back", "Pad Start"}) {
            Input::Key(key, true);
            Frame();
            Input::Key(key, false);
            ASSERT_TRUE(Until(5, [] { return Time::Scale == 0; })) << key;
            EXPECT_EQ(bool(World::Find<ExitLevelDialog>()), level > 1);
            EXPECT_FALSE(Input::CapturesMouse);
            Until(0.5, [] { return false; });
            Input::Key(key, true);
            Frame();
            Input::Key(key, false);
            EXPECT_TRUE(Until(5, [] { return Time::Scale == 1; })) << key;
        }
    }
}

TEST_F(WaysOutTest, AClosedWindowKeepsTheGame) {
    // Being paused is the last thing the game hears before the next start, so what is needed to go
    // on must be saved by then.
    World::SetPaused(true);
    Start("player");
    ExpectPlayedLevel("1 Tutorial");
}

TEST_F(WaysOutTest, AKilledProgramKeepsTheGame) {
    Level().LevelEnd(true);
    ASSERT_TRUE(TouchOnce("win_screen_claim"));
    ASSERT_TRUE(UntilLevelRuns());
    // What is on the disk at this moment, in the middle of a level.
    std::filesystem::copy(TestFolder(), TestFolder() + "-killed", std::filesystem::copy_options::recursive);
    // The copy is made beside the folder and moved into it afterwards, as a recursive copy into
    // its own subfolder could run into itself. Starting from it leaves out whatever the running
    // game saves later.
    std::filesystem::rename(TestFolder() + "-killed", TestFolder() + "/killed");
    Start("killed/player");
    ExpectPlayedLevel("2 Market");
}

// Closes the game one frame after the win and, in the second round, with the claim button already
// on the screen. The first new start must show more money and the next level, the second start the
// same sum, so the pay is neither lost nor given twice.
TEST_F(WaysOutTest, WhoClosesTheGameOnceALevelIsWonIsPaidOnce) {
    auto money = [] { return The<AppDataStorage>->Data().Wallet.Get("money"); };
    auto begin = [&](int level) {
        Start("player");
        EXPECT_TRUE(Until(20, [] { return Scenes::ActiveName() == "MainMenu"; }));
        EXPECT_EQ(LocationsService::GetGlobalLevelIndex(), level);
    };
    int level = 1;
    for (bool isPageOpen : {false, true}) {
        int before = money();
        Level().LevelEnd(true);
        Frame();
        if (isPageOpen) {
            EXPECT_TRUE(Until(20, [] { return AutoPlayerInput::Exists("win_screen_claim"); }));
        }
        begin(++level);
        int paid = money();
        EXPECT_GT(paid, before) << isPageOpen;
        begin(level);
        EXPECT_EQ(money(), paid) << isPageOpen;
        Person person(1);
        // The next round needs a running level that it can win.
        ASSERT_TRUE(UntilLevelRuns(&person));
    }
}

TEST_F(WaysOutTest, WhoClosesTheGameRightAfterADefeatIsPaidForWhomHeStopped) {
    auto money = [] { return The<AppDataStorage>->Data().Wallet.Get("money"); };
    // One fallen enemy, so that the defeat has something to pay for.
    GameEvents::ActorDead.Raise({});
    int before = money();
    Level().LevelEnd(false);
    Frame();
    Start("player");
    ASSERT_TRUE(UntilLevelRuns());
    EXPECT_GT(money(), before);
}

TEST_F(WaysOutTest, WhoClosesTheGameInAWatchedVideoIsPaidWhatItPromised) {
    auto money = [] { return The<AppDataStorage>->Data().Wallet.Get("money"); };
    Preferences::SetInt("winscreen_freereward", 0);
    int before = money();
    Level().LevelEnd(true);
    ASSERT_TRUE(Until(20, [] { return AutoPlayerInput::Exists("win_screen_claim"); }));
    int pay = std::stoi(At<Label>("Hud/Win/Safe/Total/Money/Number").Text);
    ASSERT_GT(pay, 0);

    platform::Device::Get().IsAttended = true;  // nobody closes the video
    World::Find<WinScreen>()->StartClaimRewarded();
    Frame();
    EXPECT_EQ(At<Label>("Hud/Win/Safe/Controls/Video/Loading").Text, "ONE MOMENT") << "one is about to open";
    // The reward is earned but the video is still open. The game is closed at this point, before
    // the player can return to the win screen.
    ASSERT_TRUE(Until(30, [] {
        auto video = World::Find<platform::AdPage>();
        return video && video->Countdown->Text == "Reward earned";
    }));
    platform::Device::Get().IsAttended = false;
    Start("player");
    EXPECT_TRUE(Until(20, [] { return Scenes::ActiveName() == "MainMenu"; }));
    // The video doubles the pay: with 100 before and 40 on the label, 180 are expected.
    EXPECT_EQ(money(), before + 2 * pay);
}

TEST_F(WaysOutTest, TheWinScreenStaysWhenALessonEndsAfterIt) {
    StartLevel("3");
    // The lesson is still inactive, so the search has to include inactive objects.
    SceneObject& lesson = World::Find<AIDUsageTutorial>(Inactive::Include)->Obj();
    lesson.SetActive(true);
    Level().LevelEnd(true);  // a grenade that was on its way
    ASSERT_TRUE(Until(20, [] { return AutoPlayerInput::Exists("win_screen_claim"); }));
    // The lesson ends only once the win screen is up, and whatever it brings back on its way out
    // must not push that screen aside.
    lesson.SetActive(false);
    Until(1, [] { return false; });
    EXPECT_TRUE(Shown("Hud/Win"));
}

}  // namespace
