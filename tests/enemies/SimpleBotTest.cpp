// A plain soldier's life, and what goes with him.
#include "engine/physics/Rigidbody.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/characters/cover/WayPoint.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/core/events/GameEvents.h"
#include "game/enemies/simple/BotHealth.h"
#include "game/enemies/simple/SimpleBot.h"
#include "game/enemies/simple/calm/PatrolBotController.h"
#include "game/enemies/simple/calm/SimplePatrolBot.h"
#include "game/weapons/grenades/PTPGrenade.h"
#include "tests/Support.h"

namespace {

class SimpleBotTest : public GameTest {
protected:
    SimpleBot& PlaceBot() {
        Place(R"(
            + Ground at 0 -0.5 0
              BoxCollider Size=[40 1 40]
            + Mesh
              NavMeshSource
            + Crate < kit/covers/crate turn 0 180 0
            + Friend at 0 1 -12
              AttackTarget Tag=0
            + Bot < characters/watchman/watchman at 0 0 4 turn 0 180 0
              ~ :SimpleBot TargetPoint=Crate/sit_left TeaseFactor=0
        )");
        return At<SimpleBot>("Bot");
    }
    static bool IsOut(const SimpleBot& bot) { return bot.Controlled->CombatController->LookOut->IsLookOut; }
};

TEST_F(SimpleBotTest, HeFightsFromHisPostUntilHeIsSentOn) {
    SimpleBot& bot = PlaceBot();
    int shots = 0;
    bot.Controlled->WeaponController->ShootEvent.Add(&bot, [&] { ++shots; });
    ASSERT_TRUE(StepUntil([&] { return bot.Controlled->Cover()->InCover(); }, 8));
    ASSERT_TRUE(StepUntil([&] { return shots > 2; }, 8));
    EXPECT_TRUE(StepUntil([&] { return bot.Controlled->CombatController->LookOut->LookOutValue < 0.1f; }, 8))
        << "he never hides again";
    ASSERT_TRUE(StepUntil([&] { return IsOut(bot); }, 8)) << "he peeks but once";

    bot.DisableCombat();
    EXPECT_FALSE(bot.Controlled->Input->LookOut());
    Step(1);
    int before = shots;
    Step(4);
    EXPECT_EQ(shots, before);
    bot.EnableCombat();
    EXPECT_TRUE(StepUntil([&] { return shots > before; }, 6));
}

// A taunt would stop him for good: outside of his cover he doesn't fight either.
TEST_F(SimpleBotTest, WhoIsSentOnGoesBeforeHeTaunts) {
    SimpleBot& bot = PlaceBot();
    Place("+ Away at 5 0 4\n  WayPoint");
    bot.TeaseFactor = 1;
    bot.AfterShootDelay = 0;
    bot.BurstIfTargetHide = false;
    ASSERT_TRUE(StepUntil([&] { return bot.Controlled->Input->Shooting; }, 12));
    ASSERT_TRUE(StepUntil([&] { return !bot.Controlled->Input->Shooting; }, 4));
    bot.Controlled->GoTo(&At<WayPoint>("Away"));
    EXPECT_TRUE(StepUntil([&] { return bot.Obj().Position().x > 4.9f; }, 8));
}

TEST_F(SimpleBotTest, OnASlowMachineHeFiresAsOftenAtWhoHides) {
    int shots[2] = {};
    for (bool isFast : {false, true}) {
        World::Clear();
        SimpleBot& bot = PlaceBot();
        bot.Controlled->WeaponController->ShootEvent.Add(&bot, [&, isFast] { ++shots[isFast]; });
        int rate = isFast ? 60 : 12;
        for (int i = 0; i < 100 * rate; ++i) Frame(1 / float(rate));
    }
    EXPECT_NEAR(shots[0], shots[1], shots[1] * 0.15);
}

TEST_F(SimpleBotTest, AfterAThrowHeTakesHisGunAgain) {
    SimpleBot& bot = PlaceBot();
    Place("+ Grenade < weapons/loud_can/soldiers").SetParent(&bot.Obj());
    ASSERT_TRUE(StepUntil([&] { return IsOut(bot); }, 12));
    bot.ActivateGrenadeState();
    Ref<PTPGrenade> thrown;
    ASSERT_TRUE(StepUntil([&] { return bool(thrown = World::Find<PTPGrenade>()); }, 15));
    Step(1.2);
    EXPECT_LT(Length(Flat(thrown->Obj().Position() - Vec3{0, 0, -12})), 0.5f);
    Logged();  // drops the warning that there are no statistics
    auto holdsGun = [&] {
        Ref<Weapon> held = bot.Controlled->EquipController->SelectedWeapon();
        return held && held->Obj().Name == "Gun";
    };
    EXPECT_TRUE(StepUntil(holdsGun, 8));
}

TEST_F(SimpleBotTest, InTheOpenHeAlsoTakesHisGunAgain) {
    SimpleBot& bot = PlaceBot();
    Place("+ Grenade < weapons/loud_can/soldiers").SetParent(&bot.Obj());
    Place("+ Open at 3 0 2 turn 0 180 0\n  WayPoint\n  + Place\n    Shelter Type=Empty");
    bot.TargetPoint = &At<WayPoint>("Open");
    ASSERT_TRUE(StepUntil([&] { return IsOut(bot); }, 12));
    bot.ActivateGrenadeState();
    bot.Stop();  // he puts everything away
    Step(1);
    bot.Play();
    int shots = 0;
    bot.Controlled->WeaponController->ShootEvent.Add(&bot, [&] { ++shots; });
    EXPECT_TRUE(StepUntil([&] { return shots > 0; }, 10));
}

TEST_F(SimpleBotTest, HitsInTheirOrder) {
    SimpleBot& bot = PlaceBot();
    Step(0.1);
    auto hit = [&](float value, DamageType type = "rifle_light", const char* part = "chest") {
        return bot.OnDamage({.Type = type, .Value = value, .HitObject = bot.Obj().FindBelow(part)});
    };
    bot.SetInitialHealth(100);
    bot.DamageClamp.Entries = {{{{"rifle_light"}}, 4}};
    hit(60);
    EXPECT_EQ(bot.Health, 75);
    hit(10, "rifle_light", "head");
    EXPECT_EQ(bot.Health, 52.5f);
    for (const DamageType& type : {DamageTypes::Explosion, DamageTypes::Gas}) hit(5, type, "head");
    EXPECT_EQ(bot.Health, 42.5f) << "neither aims at a head";
    bot.OnDamage({.Type = DamageTypes::Fire, .Value = 1, .Phase = DamagePhase::Contact});
    EXPECT_NEAR(bot.Health, 39.1667f, 0.01f);

    int reached = 0, dead = 0, headshots = 0;
    bot.MinimumHealthReachedEvent.Add(&bot, [&] { ++reached; });
    GameEvents::ActorDead.Add(&bot, [&](DamageData fatal) { dead += 1 + 10 * fatal.IsHeadshot; });
    GameEvents::ActorHeadshotted.Add(&bot, [&] { ++headshots; });
    bot.MinimumHealth = 30;
    hit(20);
    hit(20);
    EXPECT_EQ(bot.Health, 30);
    EXPECT_EQ(reached, 1);
    bot.MinimumHealth = 50;
    hit(1);
    EXPECT_EQ(bot.Health, 30) << "a hit heals him";

    bot.MinimumHealth = -1;
    hit(13, "rifle_light", "head");  // 0.75 is left
    EXPECT_TRUE(bot.IsComplete());
    EXPECT_EQ(hit(10), DamageResult::Rejected);
    EXPECT_EQ(dead, 11);
    EXPECT_EQ(headshots, 1);
    bot.Play();
    EXPECT_FALSE(bot.BrainIsRun());
    Step(3);
    EXPECT_LT(bot.Obj().FindBelow("hips")->Position().y, 0.6f);
}

TEST_F(SimpleBotTest, FlamesDriveHimToHisDeath) {
    SimpleBot& bot = PlaceBot();
    ASSERT_TRUE(StepUntil([&] { return bot.Controlled->Cover()->InCover(); }, 8));
    int shots = 0;
    bot.Controlled->WeaponController->ShootEvent.Add(&bot, [&] { ++shots; });
    for (int i = 0; i < 16; ++i) {
        bot.OnDamage({.Type = DamageTypes::Fire, .Value = 0.01f, .Phase = DamagePhase::Contact});
        Step(0.1);
    }
    EXPECT_TRUE(bot.Ignition->IsBurning());
    Step(1.2);
    EXPECT_GT(shots, 2) << "he fires blindly";
    EXPECT_FALSE(bot.Controlled->WeaponController->Context.Exists());
    ASSERT_TRUE(StepUntil([&] { return !bot.IsAlive(); }, 4));
    EXPECT_TRUE(bot.Ignition->IsBurning());
    Step(2.1);
    EXPECT_FALSE(bot.Ignition->IsBurning());
}

TEST_F(SimpleBotTest, WhoIsShotInFlamesFiresNoMore) {
    SimpleBot& bot = PlaceBot();
    ASSERT_TRUE(StepUntil([&] { return bot.Controlled->Cover()->InCover(); }, 8));
    bot.Ignition->ForceBurn();
    Step(0.3);
    bot.ForceKill();
    int shots = 0;
    bot.Controlled->WeaponController->ShootEvent.Add(&bot, [&] { ++shots; });
    Step(1);
    EXPECT_EQ(shots, 0);
}

TEST_F(SimpleBotTest, AShotEndsHisRoundAndTheNextOneGoesOn) {
    SimpleBot& bot = PlaceBot();
    bot.PlayOnStart = false;
    Place(R"(
        + Round
          PatrolBotController Bot=/Bot WayPoints=[A B C] StayOnWaypointTime=0.5 StayOnWaypointTimeMax=0.5
          + A at 3 0 4
            WayPoint EnterEvent -> /Witness.Hear(A)
          + B at 5 0 4
            WayPoint EnterEvent -> /Witness.Hear(B)
          + C at 5 0 7
            WayPoint EnterEvent -> /Witness.Hear(C)
    )");
    Step(3.5);
    EXPECT_EQ(Heard(), "A B");
    GameEvents::Explosion.Raise({});
    EXPECT_TRUE(StepUntil([&] { return IsOut(bot); }, 10)) << "he doesn't fight";
    At<PatrolBotController>("Round").StartPatrol();
    EXPECT_TRUE(StepUntil([&] { return Heard() == "C"; }, 15));
}

TEST_F(SimpleBotTest, WhoIdlesWakesByABlastButNotByHisDeath) {
    for (bool dies : {false, true}) {
        Place(R"(
            + Ground at 0 -0.5 0
              BoxCollider Size=[40 1 40]
            + Cup at 3 1 0
              Rigidbody
              BoxCollider Size=[0.1 0.1 0.1]
            + Sitter < characters/watchman/watchman
              BotStartIdle IdleName=Idle_Phone ObjectInHand=/Cup
                EndEvent -> /Witness.Hear(awake)
        )");
        SimpleBot& bot = At<SimpleBot>("Sitter");
        SceneObject &cup = At<Rigidbody>("Cup").Obj(), &hand = *bot.Controlled->Body->LeftItemSocket;
        Step(1);
        EXPECT_LT(Length(cup.Position() - hand.Position()), 0.05f);
        EXPECT_FALSE(bot.BrainIsRun());
        if (dies) bot.ForceKill();
        else GameEvents::Explosion.Raise({});
        GameEvents::Explosion.Raise({});
        EXPECT_EQ(bot.BrainIsRun(), !dies);
        EXPECT_EQ(Heard(), "awake");
        Step(1);
        EXPECT_LT(cup.Position().y, 0.2f);
        for (const char* name : {"Ground", "Cup", "Sitter"}) World::Destroy(*World::FindObject(name));
        Step(0.1);
    }
}

TEST_F(SimpleBotTest, NothingWakesWhoIdlesInFlames) {
    Place(R"(
        + Ground at 0 -0.5 0
          BoxCollider Size=[40 1 40]
        + Sitter < characters/watchman/watchman
          BotStartIdle IdleName=Idle_Phone
    )");
    SimpleBot& bot = At<SimpleBot>("Sitter");
    Step(1);
    bot.Ignition->ForceBurn();
    Step(0.5);
    GameEvents::Explosion.Raise({});
    EXPECT_TRUE(StepUntil([&] { return !bot.IsAlive(); }, 5)) << "he stands and burns for ever";
}

TEST_F(SimpleBotTest, AClerkRunsHisRoundAndFallsWithoutANews) {
    Place(R"(
        + Ground at 0 -0.5 0
          BoxCollider Size=[40 1 40]
        + Mesh
          NavMeshSource
        + A at 2 0 0
          WayPoint EnterEvent -> /Witness.Hear(A)
        + B at 0 0 2
          WayPoint EnterEvent -> /Witness.Hear(B)
        + Clerk < characters/soldier/soldier
          SimplePatrolBot Controlled=this TargetPoints=[/A /B] StayTime=0.5
    )");
    SimplePatrolBot& clerk = At<SimplePatrolBot>("Clerk");
    int dead = 0;
    float told = 0;
    GameEvents::ActorDead.Add(&clerk, [&](DamageData) { ++dead; });
    clerk.IHealthChangedEvent.Add(&clerk, [&](float health) { told = health; });
    Step(8);
    EXPECT_TRUE(Heard().starts_with("A B A"));
    clerk.OnDamage({.Value = 130});
    EXPECT_EQ(told, -30);
    EXPECT_EQ(clerk.Health, 0);
    EXPECT_TRUE(clerk.IsComplete());
    EXPECT_EQ(dead, 0);
    Step(1.5);
    EXPECT_LT(clerk.Controlled->Body->Hips->Position().y, 0.4f) << "he still stands";
}

TEST_F(SimpleBotTest, WhoHasNoMindDiesToo) {
    BotHealth& driver = Place<BotHealth>();
    int late = 0;
    driver.AfterDeadDamageEvent.Add(&driver, [&](DamageData) { ++late; });
    EXPECT_EQ(driver.OnDamage({.Value = 99.5f}), DamageResult::Applied);
    EXPECT_FALSE(driver.IsAlive());
    EXPECT_EQ(driver.OnDamage({.Value = 1}), DamageResult::Rejected);
    EXPECT_EQ(late, 1);
}

}  // namespace
