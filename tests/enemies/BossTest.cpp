// The last enemy: long volleys, rests, and a walk from place to place.
#include "game/characters/cover/WayPoint.h"
#include "game/characters/equip/HumanoidWeaponsController.h"
#include "game/enemies/boss/Bot_Boss_1.h"
#include "game/weapons/targets/AttackTarget.h"
#include "tests/Support.h"

namespace {

class BossTest : public GameTest {
protected:
    Bot_Boss_1& PlaceBoss() {
        Place(R"(
            + Ground at 0 -0.5 0
              BoxCollider Size=[40 1 40]
            + Mesh
              NavMeshSource
            + Left at 3 0 0
              WayPoint Type=Transitional
            + Right at -3 0 0
              WayPoint Type=Transitional
            + Boss < characters/collector/collector
              ~ :Bot_Boss_1 TargetPoint=/Left ShootTime=2 StayTime=2 MinimumShootTimeBeforChangePosition=1 Health=100
        )");
        return At<Bot_Boss_1>("Boss");
    }
};

TEST_F(BossTest, HeFiresRestsAndGoesOnOnceHeHasFired) {
    Bot_Boss_1& boss = PlaceBoss();
    const HumanoidInput& input = *boss.Controlled->Input;
    ASSERT_TRUE(StepUntil([&] { return input.Shooting; }, 6));
    EXPECT_NEAR(boss.Obj().Position().x, 3, 0.3f);
    int shots = 0;
    boss.Controlled->WeaponController->ShootEvent.Add(&boss, [&] { ++shots; });
    double began = Time::Now;
    ASSERT_TRUE(StepUntil([&] { return !input.Shooting; }, 3));
    EXPECT_NEAR(Time::Now - began, 2, 0.6);  // he turned meanwhile
    EXPECT_GT(shots, 5);
    began = Time::Now;
    ASSERT_TRUE(StepUntil([&] { return input.Shooting; }, 3));
    EXPECT_NEAR(Time::Now - began, 2, 0.1);

    boss.SetNextWayPoint(At<WayPoint>("Right").Obj().GetComponent<WayPoint>());
    Step(0.8);
    EXPECT_NEAR(boss.Obj().Position().x, 3, 0.3f) << "he has hardly fired";
    EXPECT_TRUE(StepUntil([&] { return boss.Obj().Position().x < -2.7f; }, 5));
}

TEST_F(BossTest, SwitchedOffOnHisWayHeGoesOnAndCanFall) {
    Bot_Boss_1& boss = PlaceBoss();
    int dead = 0;
    boss.DeadEvent.Add(&boss, [&](DamageData) { ++dead; });
    Step(0.5);
    boss.Obj().SetActive(false);
    Step(0.1);
    boss.Obj().SetActive(true);
    EXPECT_TRUE(StepUntil([&] { return boss.Controlled->Input->Shooting; }, 6));
    boss.OnDamage({.Value = 200});
    EXPECT_EQ(dead, 1);
}

TEST_F(BossTest, HeFallsOnce) {
    Bot_Boss_1& boss = PlaceBoss();
    int dead = 0;
    boss.DeadEvent.Add(&boss, [&](DamageData) { ++dead; });
    Step(1);
    EXPECT_EQ(boss.OnDamage({.Value = 99.5f}), DamageResult::Applied);
    EXPECT_EQ(boss.OnDamage({.Value = 99.5f}), DamageResult::Rejected);
    EXPECT_EQ(dead, 1);
    EXPECT_TRUE(boss.IsComplete());
    EXPECT_FALSE(boss.Controlled->SelfAttackTarget->IsActive());
    Step(4);
    EXPECT_LT(boss.Obj().FindBelow("hips")->Position().y, 0.6f);
}

}  // namespace
