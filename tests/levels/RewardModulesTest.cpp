// What a level pays beside its fixed reward.
#include "game/core/events/GameEvents.h"
#include "game/levels/manager/LevelManager.h"
#include "game/levels/rewards/DynamicRewardModules.h"
#include "game/weapons/damage/IDamageable.h"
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

TEST_F(RewardModulesTest, ATollMetersCoinsComeOnlyWhenItIsBrokenAndTheLevelWon) {
    auto coinsAfter = [&](float damage, bool isWon) {
        Place(R"(
            + Place
              LevelManager
              + Meter < props/toll_meter/toll_meter
        )");
        auto& level = At<LevelManager>("Place");
        level.LevelStart();
        At<IDamageable>("Place/Meter").OnDamage({.Type = "rifle_light", .Value = damage});
        level.LevelEnd(isWon);
        int coins = level.GetDynamicRewards().empty() ? 0 : level.GetDynamicRewards().front().Count;
        World::Destroy(level.Obj());
        Step(0.1);
        return coins;
    };
    EXPECT_EQ(coinsAfter(10, true), 0);
    EXPECT_EQ(coinsAfter(100, true), 15);
    EXPECT_EQ(coinsAfter(100, false), 0);
}

}  // namespace
