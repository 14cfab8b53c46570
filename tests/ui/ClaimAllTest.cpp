// Where several rewards wait, one press takes them all, and one window shows them.
#include "game/core/Services.h"
#include "game/economy/season/BattlePassManager.h"
#include "game/levels/awards/AchievementsSystem.h"
#include "game/levels/daily/DailyMissionsManager.h"
#include "game/ui/daily/DailyMissionsOpener.h"
#include "game/ui/rewards/RewardsDialog.h"
#include "game/ui/season/BattlePassOpener.h"
#include "tests/StartedGame.h"

namespace {

using Achievements::AchievementsSystem;

class ClaimAllTest : public StartedGameTest {
protected:
    ClaimAllTest() {
        Start();
        Content::SetFile("scenes/Menu.scene",
                         "+ Dialogs\n  UiRect\n  Canvas\n  PopupContainer\n+ Awards < ui/awards/awards off\n"
                         "+ Attention\n  AttentionController\n"
                         "+ Cards\n  DailyMissionsOpener PopupReference=ui/dialogs/missions\n"
                         "  BattlePassOpener PopupReference=ui/dialogs/season\n");
        Scenes::LoadNow("Menu");
    }
    // What the window shows: "145 Season points".
    std::string Press(const std::string& page) {
        SceneObject& button = *World::FindObject(page + "/ClaimAll");
        EXPECT_TRUE(button.Active());
        button.GetComponentInChildren<Button>()->Click.Invoke();
        Step(0.5);
        EXPECT_FALSE(button.Active());
        std::string shown;
        for (const Ref<RewardsDialog>& dialog : World::FindAll<RewardsDialog>())
            for (const auto& tile : dialog->Obj().GetComponentsInChildren<GameRewards::RewardItemView>())
                shown += tile->CountView->Text + " ";
        return shown;
    }
};

TEST_F(ClaimAllTest, TheDaysTasks) {
    const auto& missions = The<DailyMissionsManager>->GetMissions();
    int taken = 0, points = 0;
    The<DailyMissionsManager>->TakeRewardEvent.Add(&At<DailyMissionsOpener>("Cards"),
                                                   [&](std::string) { ++taken; });
    At<DailyMissionsOpener>("Cards").Open();
    for (size_t i = 1; i < missions.size(); ++i) {
        missions[i]->AddProgress(missions[i]->Required());
        points += missions[i]->GetReward();
    }
    Step(0.5);
    EXPECT_EQ(Press("Dialogs/Missions(Clone)/Window/Plate/End"), std::to_string(points) + " ");
    EXPECT_EQ(taken, 5) << "statistics hear of each";
    EXPECT_FALSE(missions[0]->IsTaken());
}

TEST_F(ClaimAllTest, Awards) {
    The<AchievementsSystem>->AddStat("Headshots", 10);
    The<AchievementsSystem>->AddStat("KillEnemy", 100);
    World::FindObject("Awards")->SetActive(true);
    Step(0.1);
    EXPECT_EQ(Press("Awards"), "270 3 ");
}

TEST_F(ClaimAllTest, TheSeason) {
    auto& season = *The<BattlePassModule::BattlePassManager>->ActiveBattlePass;
    season.AddPoints(season.Config->Items[13]->RequiredPoints);
    At<BattlePassOpener>("Cards").Open();
    Step(20);
    EXPECT_EQ(Press("Dialogs/Season(Clone)/Window/Rewards"), "1 400 5 5 20 500 2 ");
    EXPECT_EQ(season.GetData().ClaimedRewards.size(), 14u);
}

}  // namespace
