// The first level goes on to its next lesson when the player has done what the last one says.
#include "engine/ui/controls/Button.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/equip/HumanoidWeaponsController.h"
#include "game/core/Services.h"
#include "game/dev/console/ConsoleCommands.h"
#include "game/player/PlayerHumanoid.h"
#include "game/ui/lessons/level/ThrowGrenadeTutorial.h"
#include "tests/levels/PlayedGame.h"

namespace {

// Plays levels with hints and checks that each hint comes, stays and goes with what the player
// does. Most tests let a simulated Person play until the button for the can is shown, and then act
// by themselves with taps and keys. Until with a condition that is never true serves as a plain
// wait.
class HintsTest : public PlayedGameTest {
protected:
    // ASSERT_TRUE needs a function that returns void, and a failure leaves only this helper, not
    // the test that called it.
    void PlayUntilToldToTakeACan(Person& person) {
        Start("player");
        ASSERT_TRUE(UntilLevelRuns(&person));
        // This cheat leaves a warning in the log, so a test that uses this helper has to call
        // Logged() before it ends.
        ConsoleCommands::Overheal();
        ASSERT_TRUE(Until(
            300, [] { return Shown(kTake); }, &person));
    }
    static const Humanoid& Soldier() { return *The<PlayerHumanoid>->Controlled; }
    static constexpr const char *kTake = "Hints/Safe/Can/Slot", *kAim = "Hints/Safe/Throw/Plate";
};

TEST_F(HintsTest, TheFirstLevelTellsAll) {
    Start("player");
    Person person(1);
    ASSERT_TRUE(UntilLevelRuns(&person));
    SceneObject& lines = *World::FindObject("Hints/Safe");
    std::string told;
    // Notes each line's name when its plate is first seen active, so told keeps the order, as in
    // "Hold LetGo Keep Can Throw ". It presses the can's button on each call until the Throw line
    // has been seen, and is true once the level has ended.
    auto look = [&] {
        for (SceneObject* line : lines.Children()) {
            SceneObject* plate = line->FindBelow("Plate");
            if (plate && plate->Active() && told.find(line->Name) == std::string::npos)
                told += line->Name + " ";
        }
        SceneObject* can = World::FindObject("Hints/Safe/Can");
        if (can && can->Active() && told.find("Throw ") == std::string::npos)
            can->FindBelow("Slot")->GetComponent<Button>()->Press();
        return State() == LevelManager::States::End;
    };
    ASSERT_TRUE(Until(300, look, &person));
    EXPECT_TRUE(told.starts_with("Hold LetGo Keep ")) << told;
    for (const char* line : {"Can ", "Throw "}) EXPECT_NE(told.find(line), std::string::npos) << told;
}

TEST_F(HintsTest, WhoReadsSlowlyLearnsToThrow) {
    Person person(1);
    PlayUntilToldToTakeACan(person);
    auto read = [this] { Until(20, [] { return false; }); };
    read();
    ASSERT_TRUE(Shown(kTake));
    // The screen changes while the hint is up. After a moment for the layout, the hint's slot must
    // still lie on the Throw button of the loadout.
    Ui::SetScreen({1600, 720}, 160);
    Until(0.1, [] { return false; });
    EXPECT_LT(Length(Middle(kTake) - Middle("Hud/Controls/Safe/Loadout/Throw")), 1);
    EXPECT_FALSE(Input::CapturesMouse) << "a click would fire";
    Tap(Middle(kTake), kMouseLeft);
    // Another 20 seconds without any action: the hint about aiming has to wait for a slow reader
    // too.
    read();
    EXPECT_TRUE(Shown(kAim));
    auto isOver = [] { return State() == LevelManager::States::End; };
    EXPECT_TRUE(Until(100, isOver, &person));
    EXPECT_FALSE(Shown(kAim));
    Logged();  // drops the warning about the cheat
}

TEST_F(HintsTest, AMouseClicksTheShotgunThatTheHandPointsAt) {
    StartLevel("4");
    ASSERT_TRUE(Until(10, [] { return Shown("Hints/Hand"); }));
    Until(1, [] { return false; });
    EXPECT_FALSE(Input::CapturesMouse) << "a click would fire";
    Tap(Middle("Hints/Hand"), kMouseLeft);
    EXPECT_TRUE(Until(3, [] { return Soldier().EquipController->SelectedSlot == 1; }));
    EXPECT_TRUE(Until(1, [] { return Input::CapturesMouse; }));
}

TEST_F(HintsTest, WhoRatherShootsIsShownTheCanFirst) {
    Person person(1);
    PlayUntilToldToTakeACan(person);
    // Holds Space for a second and tells whether he leaned out. The flag is read right after the
    // key goes up, with no frame in between, so it still shows what the held key did.
    auto pulls = [this] {
        Input::Key("Space", true);
        Until(1, [] { return false; });
        Input::Key("Space", false);
        return Soldier().CombatController->LookOut->IsLookOut;
    };
    EXPECT_FALSE(pulls());
    // The same key that was refused just before must work after this wait, though the can was
    // never taken.
    Until(8, [] { return false; });
    EXPECT_TRUE(pulls());
    Logged();  // drops the warning about the cheat
}

TEST_F(HintsTest, HeKeepsHisGunWhenMoreFallAfterTheThrow) {
    Person person(1);
    PlayUntilToldToTakeACan(person);
    At<Button>(kTake).Press();
    const HumanoidEquipController& equipped = *Soldier().EquipController;
    auto isDone = [&] { return !equipped.SwapAction; };
    Until(2, [] { return false; });
    // The swap has had two seconds, so this is the can's slot.
    const int can = equipped.SelectedSlot;
    // The second round calls FreeHands when he already holds a gun again; that must not bring the
    // can back.
    for (int fallen = 0; fallen < 2; ++fallen) {
        At<ThrowGrenadeTutorial>("Hints/Safe/Can").FreeHands();
        ASSERT_TRUE(Until(5, isDone));
        EXPECT_NE(equipped.SelectedSlot, can) << fallen;
    }
    Logged();  // drops the warning about the cheat
}

TEST_F(HintsTest, WhoIsChangingHisGunGetsTheCanAllTheSame) {
    Person person(1);
    PlayUntilToldToTakeACan(person);
    Until(8, [] { return false; });  // until he may use his other weapons again
    Tap(Middle("Hud/Controls/Safe/Loadout/Sidearm"));
    // Short enough to be still in the middle of the swap, which the next line makes sure of.
    Until(0.3, [] { return false; });
    ASSERT_TRUE(Soldier().EquipController->SwapAction);
    Tap(Middle(kTake));
    Until(3, [] { return false; });
    EXPECT_TRUE(Soldier().WeaponController->Context.IsThrowType());
    Logged();  // drops the warning about the cheat
}

}  // namespace
