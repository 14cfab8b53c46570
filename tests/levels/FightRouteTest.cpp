// Guards that the player can't hit take other posts, and go home only when nobody sees it.
#include <set>

#include "engine/render/camera/Camera.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/core/events/GameEvents.h"
#include "game/enemies/soldier/HumanoidBot.h"
#include "game/levels/fights/FightRoute.h"
#include "game/levels/fights/GuardWave.h"
#include "game/player/health/PlayerHealth.h"
#include "tests/Support.h"

namespace {

class FightRouteTest : public GameTest {
protected:
    // The player goes behind sandbags. The guards who wait for him do no damage.
    void SetOut(const std::string& fight) {
        Place(R"(
            + Eye at 0 2 -4
              Camera
            + Ground at 0 -0.5 10
              BoxCollider Size=[60 1 60]
            + Mesh
              NavMeshSource
            + Cover < kit/covers/sandbags
            + Left < kit/covers/crate at -5 0 20 turn 180
            + Right < kit/covers/crate at 5 0 20 turn 180
            + Roof at 0 4 26
              BoxCollider Size=[4 0.5 4]
              + Crate < kit/covers/crate at 0 0.25 0 turn 180
            + Open at 0 0 18 turn 180
              WayPoint
              + Shelter
                Shelter Type=Empty
            + Player < characters/soldier/player at 0 0 -3
            + Level
              LevelManager Player=/Player
            + Route
              FightRoute EnemyDamage=0
                CompleteEvent -> Witness.Hear(won)
              + Fight
                Fight Shelter=/Cover/sit_left RestAfter=0
                GuardWave PatienceSeconds=3 )" +
              fight + "\n");
        Step(0.1);
        auto& health = At<PlayerHealth>("Player");
        health.MaxHealth = 100;
        health.SetHealth(100);
        At<FightRoute>("Route").Begin();
    }
    void Begin(const std::string& fight) {
        SetOut(fight);
        StepUntil([&] { return At<Fight>("Route/Fight").HasBegun(); });
        Step(1);
    }
    void LookOut(bool out) { At<Humanoid>("Player").Input->SetLookOut(out); }
    void StepUntil(const std::function<bool()>& done) {
        for (double end = Time::Now + 20; Time::Now < end && !done();) Step(1 / 60.);
        EXPECT_TRUE(done());
    }
    // Where each guard fights from cover, in the order in which they came.
    static std::vector<std::string> Posts() {
        std::vector<std::string> posts;
        for (const Ref<HumanoidBot>& guard : World::FindAll<HumanoidBot>())
            posts.push_back(guard->Controlled->Cover()->InCover()
                                ? guard->Controlled->Cover()->CurrentCover->Obj().Parent()->Path()
                                : "nowhere");
        return posts;
    }
};

TEST_F(FightRouteTest, WhoCantBeHitFightsOnFromAnotherPlaceThatHeGetsTo) {
    Begin(
        "AtOnce=4 Posts=[/Roof/Crate/sit_left /Left/sit_left /Right/sit_left /Open] "
        "Enemies=[characters/tollman/tollman characters/tollman/tollman "
        "characters/tollman/tollman characters/tollman/tollman]");
    std::vector<std::string> first{"/Left/sit_left", "/Right/sit_left", "/Open", "/Roof/Crate/sit_left"};
    EXPECT_EQ(Posts(), first) << "high places fill up last";
    Step(5);
    EXPECT_EQ(Posts(), first) << "the player hides: he misses nobody";
    LookOut(true);
    Step(3.5);
    LookOut(false);
    Step(5);
    std::vector<std::string> second{"/Right/sit_left", "/Open", "/Left/sit_left", "/Roof/Crate/sit_left"};
    EXPECT_EQ(Posts(), second) << "no way leads down from the roof";
}

TEST_F(FightRouteTest, ThePlayerSeesTheLastOneRunToHisPost) {
    SetOut(
        "AtOnce=2 Posts=[/Left/sit_left /Right/sit_left] "
        "Enemies=[characters/tollman/tollman characters/tollman/tollman]");
    auto isRunning = [](const Ref<HumanoidBot>& guard) { return guard->Controlled->Motion->IsMoving(); };
    StepUntil([&] { return std::ranges::count_if(World::FindAll<HumanoidBot>(), isRunning) == 1; });
    EXPECT_FALSE(At<Fight>("Route/Fight").HasBegun());
    Step(6);
    EXPECT_EQ(Posts(), (std::vector<std::string>{"/Left/sit_left", "/Right/sit_left"}));
}

TEST_F(FightRouteTest, WhoWaitsBehindLowCoverIsNeverSeenUpright) {
    SetOut(
        "IsOnCall=true AtOnce=2 Posts=[/Left/sit_left] "
        "Enemies=[characters/tollman/tollman characters/tollman/tollman]");
    Place("+ Caller\n  CallOnStart Delay=0.1\n    Event -> /Route/Fight:GuardWave.Await()");
    StepUntil([&] {
        Ref<HumanoidBot> guard = World::Find<HumanoidBot>();
        if (!guard) return false;
        EXPECT_LT(guard->Controlled->Body->Head->Position().y, 1.2f);
        return guard->Controlled->Cover()->InCover();
    });
}

TEST_F(FightRouteTest, WhoWaitsInTheOpenAimsAhead) {
    SetOut(
        "AtOnce=2 Posts=[/Open /Left/sit_left] "
        "Enemies=[characters/tollman/tollman characters/tollman/tollman]");
    Step(1);
    EXPECT_FALSE(At<Fight>("Route/Fight").HasBegun());
    Ref<Weapon> rifle = World::Find<HumanoidBot>()->Controlled->WeaponController->Context.Weapon;
    EXPECT_LT(Angle(rifle->Obj().Forward(), {0, 0, -1}), 10);
}

TEST_F(FightRouteTest, NobodyVanishesBeforeThePlayersEyes) {
    Begin("Enemies=[characters/tollman/tollman] Posts=[/Open]");
    Step(15);
    EXPECT_EQ(At<GuardWave>("Route/Fight").EnemiesLeft(), 1) << "who hides wins no fight";
    LookOut(true);
    Step(15);
    EXPECT_EQ(At<GuardWave>("Route/Fight").EnemiesLeft(), 1) << "he stands in the open";
    At<Camera>("Eye").Obj().SetRotation(Euler({0, 180, 0}));
    Step(0.1);
    EXPECT_EQ(At<GuardWave>("Route/Fight").EnemiesLeft(), 0);
    Step(2);
    EXPECT_EQ(Heard(), "won");
}

TEST_F(FightRouteTest, TheFallenDontPileUpUnseen) {
    std::string many;
    for (int i = 0; i < 20; ++i) many += " characters/tollman/tollman";
    Begin("AtOnce=1 Posts=[/Open] Enemies=[" + many + "]");
    auto bodiesAfter = [this](int guards) {
        for (int i = 0; i < guards; ++i) {
            Step(3);  // he comes to his post
            for (const Ref<HumanoidBot>& guard : World::FindAll<HumanoidBot>()) guard->Kill();
        }
        return World::FindAll<HumanoidBot>().size();
    };
    EXPECT_EQ(bodiesAfter(12), 12u) << "the player sees them";
    At<Camera>("Eye").Obj().SetRotation(Euler({0, 180, 0}));
    EXPECT_LT(bodiesAfter(2), 12u);
}

TEST_F(FightRouteTest, WhoHasStoppedThePlayerStaysAndNothingIsWonAfterwards) {
    Begin("Enemies=[characters/tollman/tollman] Posts=[/Open]");
    LookOut(true);
    Step(15);  // by now he would leave as soon as nobody sees it
    At<PlayerHealth>("Player").Kill();
    At<Camera>("Eye").Obj().SetRotation(Euler({0, 180, 0}));
    Step(1);
    EXPECT_EQ(At<GuardWave>("Route/Fight").EnemiesLeft(), 1);
    World::Find<HumanoidBot>()->Kill();
    Step(1);
    EXPECT_EQ(Heard(), "");
}

TEST_F(FightRouteTest, WhoFallsAfterTheLastGuardGoesNowhere) {
    Begin("Enemies=[characters/tollman/tollman] Posts=[/Open]");
    At<Fight>("Route/Fight").RestAfter = 1;
    World::Find<HumanoidBot>()->Kill();
    Step(0.5);
    At<PlayerHealth>("Player").Kill();
    Step(2);
    EXPECT_EQ(Heard(), "");
}

TEST_F(FightRouteTest, EachOpensFireWhenItIsHisTurn) {
    Begin(
        "TurnSeconds=8 PatienceSeconds=60 Posts=[/Left/sit_left /Right/sit_left] "
        "Enemies=[characters/tollman/tollman characters/tollman/tollman]");
    LookOut(true);
    std::set<const HumanoidBot*> firing;
    for (size_t expected : {1u, 2u})
        for (double end = Time::Now + 6.5; Time::Now < end || firing.size() < expected; Step(1 / 60.)) {
            ASSERT_LT(Time::Now, end + 3);
            for (const Ref<HumanoidBot>& guard : World::FindAll<HumanoidBot>())
                if (guard->Controlled->Input->Shooting) firing.insert(guard.Get());
            ASSERT_LE(firing.size(), expected);
        }
}

TEST_F(FightRouteTest, WhoIsOnCallComesWithTheAlarm) {
    Begin("IsOnCall=true Posts=[/Left/sit_left] Enemies=[characters/tollman/tollman]");
    Place(R"(
        + Alarm < props/alarm/alarm at 3 0 8
          ~ :BotEventDetector
            ExplosionEvent -> /Route/Fight:GuardWave.Begin()
    )");
    Step(1);
    EXPECT_EQ(Posts().size(), 0u);
    EXPECT_FALSE(At<Fight>("Route/Fight").IsWon()) << "the fight is won before they came";
    GameEvents::Explosion.Raise({});
    GameEvents::Explosion.Raise({});
    Step(0.5);
    EXPECT_EQ(Posts().size(), 1u);
}

// A place behind a wall is near, but not for a guard who has to run round the wall.
TEST_F(FightRouteTest, WhoComesLaterIsThereSoon) {
    Place(R"(
        + Wall at 0 2 23
          BoxCollider Size=[56 4 0.5]
    )");
    Begin("AtOnce=1 Enemies=[characters/runner/runner characters/runner/runner] Posts=[/Left/sit_left]");
    World::FindAll<HumanoidBot>().front()->Kill();
    Step(8);
    EXPECT_EQ(Posts().back(), "/Left/sit_left");
}

TEST_F(FightRouteTest, NobodyComesOutOfAParkedTruck) {
    SceneObject& truck = Place(R"(
        + Truck at -5 2 24.5
          Rigidbody IsKinematic=true
          BoxCollider Size=[3 4 6]
    )");
    Begin("AtOnce=1 Enemies=[characters/runner/runner characters/runner/runner] Posts=[/Left/sit_left]");
    World::FindAll<HumanoidBot>().front()->Kill();
    StepUntil([] { return World::FindAll<HumanoidBot>().size() == 2; });
    Vec3 way = World::FindAll<HumanoidBot>().back()->Obj().Position() - truck.Position();
    EXPECT_TRUE(std::fabs(way.x) > 1.5f || std::fabs(way.z) > 3) << way.x << " " << way.z;
}

TEST_F(FightRouteTest, NobodyTakesAPostThatALoadHasFallenOn) {
    Begin("Enemies=[characters/runner/runner] Posts=[/Left/sit_left /Right/sit_left]");
    Place(R"(
        + Load at -5 1.5 21
          BoxCollider Size=[5 3 2.5]
    )");
    Step(7);
    EXPECT_EQ(Posts().back(), "/Right/sit_left");
}

TEST_F(FightRouteTest, WhereALoadHasTakenAPostTheNextOneWaitsForAnother) {
    Begin(
        "AtOnce=2 Posts=[/Left/sit_left /Right/sit_left] "
        "Enemies=[characters/tollman/tollman characters/tollman/tollman characters/tollman/tollman]");
    Step(6);
    std::vector<Ref<HumanoidBot>> guards = World::FindAll<HumanoidBot>();
    ASSERT_EQ(guards.size(), 2u);
    Place(R"(
        + Load at -5 1.5 21
          BoxCollider Size=[5 3 2.5]
    )");
    guards[0]->Kill();
    Step(6);
    EXPECT_EQ(World::FindAll<HumanoidBot>().size(), 2u);
    guards[1]->Kill();
    Step(8);
    EXPECT_EQ(Posts().back(), "/Right/sit_left");
}

TEST_F(FightRouteTest, AMountedGunIsDangerousFromAfarToo) {
    Place("+ Gun < weapons/mounted_gun/post_gun at 0 0 36 turn 180");
    Begin("Enemies=[characters/post_gunner/post_gunner] Posts=[/Gun/Place]");
    LookOut(true);
    int hits = 0;
    GameEvents::HitToPlayerWithDamage.Add(&At<Fight>("Route/Fight"), [&] { ++hits; });
    Step(60);
    EXPECT_GT(hits, 10);
}

}  // namespace
