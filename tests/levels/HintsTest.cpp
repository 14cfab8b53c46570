// The first level tells its lessons as the player does what they say.
#include "engine/ui/controls/Button.h"
#include "game/dev/console/ConsoleCommands.h"
#include "tests/levels/PlayedGame.h"

namespace {

class HintsTest : public PlayedGameTest {};

TEST_F(HintsTest, TheFirstLevelTellsAll) {
    Start("player");
    Person person(1);
    ASSERT_TRUE(UntilLevelRuns(&person));
    SceneObject& lines = *World::FindObject("Hints/Safe");
    std::string told;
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
    Start("player");
    Person person(1);
    ASSERT_TRUE(UntilLevelRuns(&person));
    ConsoleCommands::Overheal();
    const char *take = "Hints/Safe/Can/Slot", *aim = "Hints/Safe/Throw/Plate";
    ASSERT_TRUE(Until(
        300, [&] { return Shown(take); }, &person));
    auto read = [this] { Until(20, [] { return false; }); };
    read();
    ASSERT_TRUE(Shown(take));
    At<Button>(take).Press();
    read();
    EXPECT_TRUE(Shown(aim));
    auto isOver = [] { return State() == LevelManager::States::End; };
    EXPECT_TRUE(Until(100, isOver, &person));
    EXPECT_FALSE(Shown(aim));
    Logged();  // the cheat
}

}  // namespace
