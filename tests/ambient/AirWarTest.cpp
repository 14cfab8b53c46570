// The war in the sky: when aircraft come, how they fly and go back, what strikes near the player.
#include "game/ambient/airwar/aircraft/BackgroundBomberFlybyController.h"
#include "game/ambient/airwar/aircraft/BackgroundFighterFlybyController.h"
#include "game/ambient/airwar/effects/BackgroundAAParticleController.h"
#include "game/ambient/airwar/effects/BackgroundParticleEmissionController.h"
#include "game/ambient/airwar/effects/BackgroundPointFxSpawner.h"
#include "tests/Support.h"

namespace {

class AirWarTest : public GameTest {
protected:
    AirWarTest() {
        Content::SetFile("test/fighter.prefab", "+ Fighter");
        Content::SetFile("test/chaser.prefab", R"(
            + Chaser
              BackgroundFighterGunfireController muzzleParticle=Guns
              + Guns
                ParticleSystem PlayOnEnable=false Duration=1 Loop=true Rate=1
        )");
        Content::SetFile("test/bombers.prefab", R"(
            + Bombers
              + Left at -20 0 0
                BomberCrashFx
                + Fire off
                  ParticleSystem Duration=1 Loop=true
              + Right at 20 0 0
        )");
        Place("+ Player at 0 2 0");
        Place(R"(
            + War
              BackgroundAircraftCoordinator playerTransform=/Player
                regularFighterPrefab=test/fighter chaserFighterPrefab=test/chaser bomberFormationPrefab=test/bombers
                fighterPool={entries=[{prefab=test/fighter maxSize=2} {prefab=test/fighter maxSize=9}]}
                chaserFighterPool={poolName=Pool entries=[{prefab=test/chaser maxSize=1 prewarmCount=5}]}
                bomberPool={entries=[{prefab=test/bombers}]}
        )");
    }
    BackgroundAircraftCoordinator& Hub() { return At<BackgroundAircraftCoordinator>("War"); }
};

TEST_F(AirWarTest, AircraftAreUsedAgainAndNeverMoreThanAllowed) {
    EXPECT_EQ(World::FindObject("War/ChaserFighterPool_Inactive")->Children().size(), 1u);
    SceneObject& war = Hub().Obj();
    auto first = Hub().TryAcquireRegularFighter(war, {{1, 2, 3}, {}});
    auto second = Hub().TryAcquireRegularFighter(war, {});
    ASSERT_TRUE(first && second);
    EXPECT_TRUE(first->Active());
    EXPECT_EQ(first->Name, "Fighter");
    EXPECT_FALSE(Hub().TryAcquireRegularFighter(war, {})) << "the first entry counts";

    EXPECT_FALSE(Hub().ReleaseBomber(first));
    EXPECT_TRUE(Hub().ReleaseFighter(first));
    EXPECT_FALSE(Hub().ReleaseFighter(first)) << "it is back already";
    EXPECT_FALSE(first->ActiveSelf());
    EXPECT_EQ(Hub().TryAcquireRegularFighter(war, {}), first);

    Hub().ReleaseFighter(first);
    World::Destroy(*first);
    Frame();
    EXPECT_TRUE(Hub().TryAcquireRegularFighter(war, {})) << "another takes the place of a destroyed one";
}

TEST_F(AirWarTest, BombersComeWhenTheViewIsStillAndAreWholeAgainForTheNextFlight) {
    Place(R"(
        + Bombing
          BackgroundBomberFlybyController aircraftCoordinator=War randomizeSide=false fixedSideSign=-1 spawnHeight=200 spawnHeightMax=200
            autoDropByDistance=false formationTravelDistance=900 launchCooldown=5
    )");
    auto& bombing = At<BackgroundBomberFlybyController>("Bombing");
    SceneObject& player = *World::FindObject("Player");
    for (int i = 0; i < 30; ++i) {
        player.SetRotation(AxisAngle({0, 1, 0}, float(i)));  // 10 degrees per second
        Frame();
    }
    EXPECT_FALSE(bombing.HasActiveFormation());
    player.SetRotation({});
    ASSERT_TRUE(StepUntil([&] { return bombing.HasActiveFormation(); }, 2));

    SceneObject& formation = *World::FindObject("Bombing/Bombers");
    EXPECT_NEAR(formation.Position().x, -220, 2);
    EXPECT_NEAR(formation.Position().y, 202, 0.01f);
    EXPECT_NEAR(formation.Forward().x, 1, 1e-4f) << "across the view";
    SceneObject &left = *formation.Child("Left"), &right = *formation.Child("Right");
    ASSERT_TRUE(bombing.DropOneBomber() && bombing.DropOneBomber());
    EXPECT_FALSE(bombing.DropOneBomber());
    Step(1);
    EXPECT_LT(left.Position().y, 200);
    EXPECT_EQ(left.Parent(), nullptr);
    ASSERT_TRUE(StepUntil([&] { return !left.ActiveSelf() && !right.ActiveSelf(); }, 8)) << "both came down";

    ASSERT_TRUE(StepUntil([&] { return !bombing.HasActiveFormation(); }, 12));
    EXPECT_TRUE(left.ActiveSelf());
    EXPECT_EQ(left.Parent(), &formation);
    EXPECT_EQ(left.LocalPosition(), (Vec3{-20, 0, 0}));
    EXPECT_EQ(left.LocalRotation(), Quat{});
    EXPECT_FALSE(left.Child("Fire")->ActiveSelf());
    EXPECT_TRUE(StepUntil([&] { return bombing.HasActiveFormation(); }, 3));
}

TEST_F(AirWarTest, AChaserFollowsAndFiresAndNoLeadFliesAlone) {
    Place(R"(
        + Fighters
          BackgroundFighterFlybyController aircraftCoordinator=War autoLaunchWhenViewStable=false scenarioTwoChance=1
    )");
    auto& fighters = At<BackgroundFighterFlybyController>("Fighters");
    ASSERT_TRUE(fighters.SpawnRandomScenario());
    EXPECT_EQ(fighters.ActiveFighterCount(), 2);
    EXPECT_FALSE(fighters.SpawnRandomScenario()) << "its chaser is in the air already";
    EXPECT_EQ(fighters.ActiveFighterCount(), 2);

    SceneObject &lead = *World::FindObject("Fighters/Fighter"),
                &chaser = *World::FindObject("Fighters/Chaser");
    auto& guns = At<ParticleSystem>("Fighters/Chaser/Guns");
    Step(0.3);
    EXPECT_FALSE(guns.IsPlaying());
    Step(0.1);
    EXPECT_TRUE(guns.IsPlaying());
    float nearest = 1e9f, apart = 0;
    for (double end = Time::Now + 8; Time::Now < end && lead.Active(); Frame(0.02f)) {
        nearest = std::min(nearest, Length(lead.Position() - Vec3{0, 82, 170}));
        apart = std::max(apart, Length(lead.Position() - chaser.Position()));
    }
    EXPECT_LT(nearest, 100) << "it passes ahead of the player";
    EXPECT_LT(apart, 200);
    EXPECT_TRUE(StepUntil([&] { return fighters.ActiveFighterCount() == 0; }, 18));
    EXPECT_FALSE(guns.IsAlive());
}

TEST_F(AirWarTest, FlakFiresOnlyWhereItIsSeenAndOnceTheLastShotIsGone) {
    Content::SetFile("test/gun.prefab",
                     "+ Gun\n  ParticleSystem PlayOnEnable=false Burst=1 Speed=[9 9] Angle=0 Lifetime=[1 1]");
    Place("+ Eye\n  Camera FieldOfView=60");
    Place(R"(
        + Flak
          BackgroundAAParticleController aaCanonPrefab=test/gun canonCount=4 spawnRadius=100 autoFire=false randomCanonOrder=false xAimJitter=0
            randomizeMainDuration=false mainStartLifetimeMultiplierMin=2 mainStartLifetimeMultiplierMax=2
        + None
          BackgroundAAParticleController aaCanonPrefab=test/gun canonCount=0
    )");
    Frame();
    auto& flak = At<BackgroundAAParticleController>("Flak");
    auto guns = flak.Obj().GetComponentsInChildren<ParticleSystem>();
    ASSERT_EQ(guns.size(), 4u);
    EXPECT_NEAR(guns[0]->Obj().Position().z, 100, 0.01f);
    EXPECT_NEAR(guns[0]->Obj().Forward().y, 1, 1e-3f) << "straight up";
    auto fired = [&] {
        flak.FireOnce();
        std::string all;
        for (auto& gun : guns) all += gun->IsAlive() ? 'x' : '.';
        return all;
    };
    EXPECT_EQ(fired(), "x...");
    Step(1.5);
    EXPECT_EQ(fired(), "x...") << "the only one in sight still has a shell in the air";
    World::FindObject("Eye")->SetRotation(AxisAngle({0, 1, 0}, 90));
    EXPECT_EQ(fired(), "xx..");
    Step(2.1);
    EXPECT_EQ(fired(), ".x..");
    Step(2.1);
    EXPECT_EQ(fired(), ".x..") << "its shells live as long as the first time";
    Step(2.1);
    EXPECT_EQ(fired(), ".x..");

    flak.aaCanonPrefab = {};
    flak.RebuildCannons();
    EXPECT_NE(Logged().find("AA canon prefab is not assigned"), std::string::npos);
}

TEST_F(AirWarTest, ABurstStrikesNearThePlayerAndIsHeard) {
    Place("+ Ground layer=10\n  BoxCollider Center=[0 -1 0] Size=[400 2 400]");
    Place(R"(
        + Plane at 0 80 100
          ParticleSystem PlayOnEnable=false Duration=1 Loop=true Rate=200 Angle=0 Speed=[300 300] Lifetime=[2 2] HitLayers=1024
          BackgroundParticleEmissionController aircraftCoordinator=War autoPlay=false durationMin=0 durationMax=0
            playParticleCollisionDeathAudio=true particleCollisionDeathAudioSource=/Strikes
            particleCollisionDeathClips=[sounds/impacts/impact_earth_1] playerTargetHeightOffset=-2 directionConeAngle=0
        + Strikes
          AudioSource
    )");
    auto& burst = At<BackgroundParticleEmissionController>("Plane");
    auto& strikes = At<AudioSource>("Strikes");
    burst.playerTargetingDirectionConeAngle = 0;
    burst.PlayAction();
    Step(0.1);
    burst.NotifyParticleCollisionDeaths(1);
    EXPECT_FALSE(strikes.IsPlaying()) << "only what is meant for the player is heard";

    burst.PlayAheadOfPlayer(3);
    EXPECT_NEAR(strikes.Obj().Position().z, 8, 0.01f);
    burst.PlayAction(0.5f);
    EXPECT_TRUE(StepUntil([&] { return strikes.IsPlaying(); }, 1));
    Step(3);
    EXPECT_NEAR(Angle(burst.Obj().Rotation(), Quat{}), 0, 0.1f) << "it looks ahead again";
}

TEST_F(AirWarTest, ShellsStrikeWhatStandsThereOneAfterTheOther) {
    Place("+ Roof turn 0 0 30\n  BoxCollider Size=[100 2 100]");
    Place(R"(
        + Shells at 0 5 0 turn 40
          BackgroundPointFxSpawner aircraftCoordinator=War eventActivationMode=true placementRadius=3 effectStartDelay=0.5
            effects=[{root=Shell particleSystem=Shell effectLight=Shell/Flash}]
            onMainExplosion -> /Witness.Hear(blast)
          + Shell
            ParticleSystem PlayOnEnable=false Burst=1 Lifetime=[1 1]
            + Flash
              PointLight
    )");
    auto& shells = At<BackgroundPointFxSpawner>("Shells");
    SceneObject& shell = *World::FindObject("Shells")->Child("Shell");
    Step(12);
    EXPECT_FALSE(shell.ActiveSelf()) << "it waits for its call";
    shells.ActivateOnceFromEvent();
    EXPECT_NEAR(Angle(shell.Up(), World::FindObject("Roof")->Up()), 0, 0.1f);
    shells.PlayOnceNow();  // the only shell is on its way
    EXPECT_EQ(Heard(), "");
    Step(0.6);
    EXPECT_EQ(Heard(), "blast");
    EXPECT_GT(shell.Child("Flash")->GetComponent<PointLight>()->Intensity, 0.5f);
    Step(2);
    EXPECT_FALSE(shell.ActiveSelf());
    shells.ActivateOnceFromEvent();
    Step(1);
    EXPECT_EQ(Heard(), "") << "once is enough";

    shells.eventActivationMode = false;
    shells.triggerOnlyOnceOnEnter = true;
    shells.effectStartDelay = 0;
    Step(5);
    EXPECT_EQ(Heard(), "blast");
}

// ---- The war that levels include
TEST_F(GameTest, AWarComesByItselfAndStrikesNearThePlayer) {
    Place(R"(
        + Eye at 0 2 0 tag=MainCamera
          Camera Far=1500
        + Ground
          BoxCollider Center=[0 -1 0] Size=[900 2 900]
        + AirWar < levels/air_war
          ~ :BackgroundFighterFlybyController scenarioTwoChance=1
    )");
    auto& war = *World::FindObject("AirWar");
    auto& bombers = At<BackgroundBomberFlybyController>("AirWar");
    ASSERT_TRUE(StepUntil([&] { return bombers.HasActiveFormation(); }, 5));
    EXPECT_EQ(bombers.ActiveBombers().size(), 5u);
    auto strikes = war.FindBelow("Strikes")->GetComponent<AudioSource>();
    ASSERT_TRUE(StepUntil([&] { return strikes->IsPlaying(); }, 12));
    EXPECT_LT(Length(strikes->Obj().Position()), 25) << "not where the plane is";
}

}  // namespace
