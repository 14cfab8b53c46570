// A friend who follows the player from shelter to shelter.
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/characters/equip/HumanoidWeaponsController.h"
#include "game/enemies/allies/AlliedReinforcementsSystem.h"
#include "game/enemies/soldier/HBotHandler.h"
#include "game/player/health/PlayerHealth.h"
#include "tests/Support.h"

namespace {

class AlliesTest : public GameTest {
protected:
    AlliedReinforcementsSystem& PlaceFriends(const std::string& more = "") {
        Place(R"(
            + Ground at 0 -0.5 0
              BoxCollider Size=[60 1 60]
            + Mesh
              NavMeshSource
            + First
              WayPoint
              + Stand
                Shelter Type=Stay Direction=Right
            + Second at 0 0 12
              WayPoint
              + Stand
                Shelter Type=Stay Direction=Left
            + Upright at 5 0 0
              WayPoint
              + Stand
                Shelter Type=Stay Direction=Up
            + Player < characters/soldier/player
            + Friends
              AlliedReinforcementsSystem playerWayPoints=[/First /Second /Upright] runtimeRoot=this
                allyPrefab=characters/ally/ally allyWayPointPrefab=characters/ally/place )" +
              more);
        Step(0.2);
        return At<AlliedReinforcementsSystem>("Friends");
    }
    void Reach(const char* point) { At<WayPoint>(point).Enter(&At<HumanoidCoverController>("Player").Obj()); }
    static Ref<HBotHandler> Ally() { return World::Find<HBotHandler>(); }
};

TEST_F(AlliesTest, HeComesFromBehindAndFollows) {
    PlaceFriends();
    Reach("Upright");
    EXPECT_FALSE(Ally());
    Reach("First");
    ASSERT_TRUE(Ally());
    EXPECT_LT(Ally()->Obj().Position().z, -4);
    const SceneObject& body = Ally()->Target->Obj();
    auto isNear = [&](Vec3 place) { return Length(Flat(body.Position() - place)) < 0.8f; };
    EXPECT_TRUE(StepUntil([&] { return isNear({1, 0, 1.25f}); }, 12));
    EXPECT_TRUE(StepUntil([&] { return Ally()->Target->Controlled->Cover()->InCover(); }, 3));
    At<HumanoidCoverController>("Player").Obj().SetPosition({0, 0, 12});
    Reach("Second");
    EXPECT_TRUE(StepUntil([&] { return isNear({-1, 0, 13.25f}); }, 15));
}

TEST_F(AlliesTest, AShelterWithoutRoomForHimDoesntLureHimAway) {
    PlaceFriends();
    Reach("First");
    Step(0.5);
    At<WayPoint>("Second").Obj().SetPosition({0, 0, 31.6f});  // just beyond the ground
    Reach("Second");
    const HumanoidCoverController& cover = *Ally()->Target->Controlled->Cover();
    ASSERT_TRUE(StepUntil([&] { return cover.InCover() && cover.Obj().Position().z > 0; }, 15));
    EXPECT_LT(cover.Obj().Position().z, 2);
}

TEST_F(AlliesTest, HeLeavesForGood) {
    PlaceFriends("deactivationChance=1");
    Reach("First");
    ASSERT_TRUE(Ally());
    Step(0.5);
    Ref<HBotHandler> ally = Ally();
    Reach("Second");
    EXPECT_FALSE(ally->Obj().Active());
    Reach("First");
    EXPECT_FALSE(Ally());
}

// An ally who can't die in the flames would burn for ever.
TEST_F(AlliesTest, FlamesDontStopHim) {
    PlaceFriends();
    Reach("First");
    ASSERT_TRUE(Ally());
    HumanoidBotHealth& health = *Ally()->Target->HealthController;
    for (int i = 0; i < 20; ++i) {
        health.OnDamage({.Type = DamageTypes::Fire, .Value = 1, .Phase = DamagePhase::Contact});
        Step(0.1);
    }
    EXPECT_LT(health.Health, health.MaxHealth);
    EXPECT_TRUE(StepUntil([&] { return Ally()->Target->Controlled->Cover()->InCover(); }, 12));
}

TEST_F(AlliesTest, HisBulletsFlyPastThePlayer) {
    Place(R"(
        + Ground at 0 -0.5 0
          BoxCollider Size=[40 1 40]
        + Mesh
          NavMeshSource
        + Crate < kit/covers/crate turn 0 180 0
        + Friend < characters/ally/driver at 0 0 4 turn 0 180 0
          ~ :HumanoidBot StartWaypoint=Crate/sit_left
        + Enemy at 0 1 -12
          AttackTarget Tag=1
        + Player < characters/soldier/player at 0.4 0 -5
    )");
    int shots = 0;
    At<HumanoidBot>("Friend").Controlled->WeaponController->ShootEvent.Add(&witness, [&] { ++shots; });
    auto& player = At<PlayerHealth>("Player");
    player.MaxHealth = 1000;
    player.SetHealth(1000);
    ASSERT_TRUE(StepUntil([&] { return shots > 20; }, 30));
    EXPECT_EQ(player.GetHealth(), 1000);
}

}  // namespace
