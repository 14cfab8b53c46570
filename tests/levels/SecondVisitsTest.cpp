// A player who has seen everything plays the campaign once more: one-time lessons, films and gifts are over,
// and they already own what a level hands out. Some levels are lost or left before they are won. The test
// plays two levels; VISITS_LEVELS=42 plays all.
#include <cstdlib>
#include <sstream>

#include "game/core/Services.h"
#include "game/core/save/AppDataStorage.h"
#include "game/dev/watch/PlayWatch.h"
#include "game/player/PlayerHumanoid.h"
#include "game/player/health/PlayerHealth.h"
#include "game/ui/hud/ExitLevelDialog.h"
#include "tests/levels/PlayedGame.h"

namespace {

class SecondVisitsTest : public PlayedGameTest {
protected:
    void Lose() {
        The<PlayerHumanoid>->HealthController->Kill();
        EXPECT_TRUE(Until(30, [] { return State() == LevelManager::States::None; })) << "no other try";
    }
    void Leave() {
        Input::Key("Escape", true);
        Frame();
        Input::Key("Escape", false);
        ASSERT_TRUE(Until(5, [] { return World::Find<ExitLevelDialog>(); }));
        Until(1, [] { return false; });
        SceneObject& way = *World::Find<ExitLevelDialog>()->Obj().FindBelow("Leave");
        Tap(way.GetComponent<UiRect>()->ScreenBox().Centre());
        EXPECT_TRUE(Until(20, [] { return Scenes::ActiveName() == "MainMenu"; })) << "no way out";
    }

    void ReadLog() {
        std::istringstream log(Logged());
        for (std::string line; std::getline(log, line);) EXPECT_TRUE(line.starts_with("Cheat: ")) << line;
    }

    // Plays on, and returns the scenes that were won, in order.
    std::vector<std::string> Play(size_t levels) {
        constexpr double kPatience = 300;  // seconds for a level
        SceneObject& player = LetTheAutomatedPlayerPlay(true);
        player.AddComponent<PlayWatch>();
        std::vector<std::string> won;
        LevelManager::ApplyCompleteLevelEvent.Add(&player, [&](int) { won.push_back(Scenes::ActiveName()); });
        for (size_t visit = 1; visit <= levels && !HasFailure(); ++visit) {
            EXPECT_TRUE(UntilLevelRuns()) << "no level after " << visit - 1;
            std::string scene = Scenes::ActiveName();
            if (visit % 2 == 0) {
                Until(double(visit), [] { return false; });
                if (visit % 4 == 2) Lose();
                else Leave();
                EXPECT_TRUE(UntilLevelRuns()) << "no other visit to " << scene;
                EXPECT_EQ(Scenes::ActiveName(), scene);
            }
            EXPECT_TRUE(Until(kPatience, [&] { return won.size() == visit; })) << scene << " isn't won";
            EXPECT_TRUE(Until(60, [] { return State() != LevelManager::States::Run; }));
            ReadLog();
        }
        World::Destroy(player);
        return won;
    }
};

TEST_F(SecondVisitsTest, TheCampaignIsWonAgainByWhoHasSeenEverything) {
    const char* setting = std::getenv("VISITS_LEVELS");
    size_t levels = setting ? size_t(std::atoi(setting)) : 2;
    Start("player");
    std::vector<std::string> first = Play(levels);
    The<AppDataStorage>->Edit([](AppData& data) { data.LocationsProgress = {}; });
    The<AppDataStorage>->Save();
    Start("player");
    EXPECT_EQ(Play(levels), first);
}

}  // namespace
