// What a level pays beside its fixed reward.
#include "game/core/events/GameEvents.h"
#include "game/levels/rewards/DynamicRewardModules.h"
#include "tests/Support.h"

namespace {

class RewardModulesTest : public GameTest {};

TEST_F(RewardModulesTest, KillsPayAlsoWhenTheLevelIsLost) {
    auto& kills = *Place(R"(
        + Pay
          DynamicRewardModule_Kills Item=rewards/kill PerUnit=4
    )")
                       .GetComponent<DynamicRewardModule_Kills>();
    EXPECT_FALSE(kills.TryGetRewards(true));
    GameEvents::ActorDead.Raise({});
    GameEvents::ActorDead.Raise({});
    auto rewards = kills.TryGetRewards(false);
    ASSERT_TRUE(rewards);
    ASSERT_EQ(rewards->size(), 1u);
    EXPECT_EQ(rewards->front().Count, 8);
    EXPECT_EQ(rewards->front().Purpose, "2 KILL");
}

TEST_F(RewardModulesTest, PrizesComeOnlyWithAWin) {
    auto& prize = *Place(R"(
        + Prize
          DynamicRewardModule_Manual RewardItems=[{Reference=rewards/money Purpose=PRIZE Count=70}]
    )")
                       .GetComponent<DynamicRewardModule_Manual>();
    EXPECT_FALSE(prize.TryGetRewards(false));
    EXPECT_EQ(prize.TryGetRewards(true)->front().Count, 70);
}

}  // namespace
