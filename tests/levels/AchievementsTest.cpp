// Statistics that unlock achievements.
#include "game/core/save/AppDataStorage.h"
#include "game/enemies/simple/SimpleBot.h"
#include "game/enemies/soldier/HumanoidBotHealth.h"
#include "game/levels/awards/AchievementsSystem.h"
#include "tests/Support.h"

namespace {

using Achievements::AchievementsSystem;

class AchievementsTest : public GameTest {
protected:
    AchievementsTest() {
        Content::SetFile("ten.asset", "AchievementDataSO ID=ten StatKey=Kills ValueForOpen=10");
        Content::SetFile("fifty.asset", "AchievementDataSO ID=fifty StatKey=Kills ValueForOpen=50");
        Content::SetFile("goal.asset", "AchievementDataSO ID=goal StatKey=Goals");
        Content::SetFile("all.asset", "AchievementsListSO Items=[ten fifty goal]");
        Place(R"(
            + System
              AchievementsSystem AchievementsList=all
                UpdateEvent -> Witness.HearValue($)
                OpenEvent -> Witness.Hear(opened)
                RewardEvent -> Witness.Hear(taken)
        )");
        system = &At<AchievementsSystem>("System");
        system->Init(&storage);
    }
    AppDataStorage storage{std::make_unique<PlayerPrefsDataStorage<AppData>>("user_data")};
    Ref<AchievementsSystem> system;
};

TEST_F(AchievementsTest, EachOpensOnceOnTheWayUp) {
    system->AddStat("Kills", 9);
    EXPECT_EQ(Heard(), "ten fifty");
    system->AddStat("Kills", 1);
    EXPECT_EQ(Heard(), "ten opened fifty");
    system->AddStat("Kills", 50);
    EXPECT_EQ(Heard(), "ten fifty opened");
    system->AddStat("Kills", 0);
    system->AddStat("Kills", -5);
    system->SetStat("Kills", 60, false);
    system->AddStat("", 3);
    EXPECT_EQ(Heard(), "");
    system->SetStat("Kills", 5, true);  // lowered on purpose
    EXPECT_EQ(Heard(), "ten fifty");
    EXPECT_EQ(system->GetStat("Kills"), 5);
    EXPECT_EQ(Content::Find<Achievements::AchievementDataSO>("ten")->Progress(), 5);
}

TEST_F(AchievementsTest, ARewardIsTakenOnce) {
    auto goal = Content::Find<Achievements::AchievementDataSO>("goal");
    EXPECT_FALSE(system->CanTakeReward(goal));
    AchievementsSystem::AddStatG("Goals", 1);
    EXPECT_TRUE(system->CanTakeReward(goal));
    Heard();
    system->SetRewardTaken(goal, true);
    EXPECT_EQ(Heard(), "goal taken");
    EXPECT_FALSE(system->CanTakeReward(goal));
    system->ResetData();
    EXPECT_EQ(ToJson(storage.Data().Achievements, JsonStyle::Compact),
              R"({"Stats":[],"Achievements":[{"Key":"goal","Taken":true}]})");
    EXPECT_FALSE(system->CanTakeReward({}));
}

TEST_F(AchievementsTest, EveryGuardCounts) {
    SceneObject& guard = Content::Find<Prefab>("characters/tollman/tollman")->Instantiate();
    Frame();
    auto health = guard.GetComponent<HumanoidBotHealth>();
    health->HeadshotEvent.Invoke({});
    health->DeadEvent.Invoke({});
    EXPECT_EQ(system->GetStat("Headshots"), 1);
    EXPECT_EQ(system->GetStat("KillEnemy"), 1);

    auto plain =
        Content::Find<Prefab>("characters/watchman/watchman")->Instantiate().GetComponent<SimpleBot>();
    Frame();
    plain->HeadshotEvent.Invoke();
    plain->DeadEvent.Invoke({});
    EXPECT_EQ(system->GetStat("Headshots"), 2);
    EXPECT_EQ(system->GetStat("KillEnemy"), 2);
}

}  // namespace
