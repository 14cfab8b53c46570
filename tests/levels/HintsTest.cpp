// The first level tells its lessons as the player does what they say.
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

}  // namespace
