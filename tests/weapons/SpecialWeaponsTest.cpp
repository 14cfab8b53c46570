// Launcher, sniper rifle, shotguns and flame weapons.
#include "engine/audio/AudioSource.h"
#include "engine/physics/Collider.h"
#include "game/characters/Humanoid.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/core/events/GameEvents.h"
#include "game/enemies/soldier/HumanoidBotHealth.h"
#include "game/weapons/Weapon_AIM.h"
#include "game/weapons/damage/IDamageable.h"
#include "game/weapons/flames/Weapon_Firegun.h"
#include "game/weapons/flames/Weapon_Flamethrower.h"
#include "game/weapons/grenades/ExplodingCollisionRocket.h"
#include "game/weapons/guns/Weapon_DP12.h"
#include "game/weapons/guns/Weapon_RPG.h"
#include "game/weapons/guns/Weapon_Shotgun.h"
#include "game/weapons/guns/Weapon_Sniper.h"
#include "tests/weapons/Range.h"

namespace {

// The board is never used up, and a test can set Answer to see how a weapon treats each result.
// Sum and Hits grow whatever the answer is, so they count what was dealt, not what was accepted.
class Board : public Component, public IDamageable {  // sums its hits
    COMPONENT(Board, Component)
public:
    float Sum = 0;
    int Hits = 0, Fires = 0;
    DamageResult Answer = DamageResult::Applied;

    DamageResult OnDamage(DamageData damage) override {
        Sum += damage.Value;
        ++Hits;
        Fires += damage.Type == DamageTypes::Fire;
        return Answer;
    }
};
DESCRIBE(Board) {}

// Each test places its own gun, and most fire at a Board along z. Shots are counted through the
// weapon's event and hits on the board, so a test can tell a gun that did not fire from one that
// missed.
class SpecialWeaponsTest : public RangeTest {
protected:
    // Size is a plain field, so Changed() has to tell the collider about it. The board is 0.1
    // thick: its face lies 0.05 nearer than the distance given, and 5.05 puts it at exactly 5. It
    // is wide enough to catch scattered pellets.
    Board& PlaceBoard(float distance) {
        auto& board = Place<Board>();
        board.Obj().AddComponent<BoxCollider>()->Size = {40, 40, 0.1f};
        board.Obj().GetComponent<BoxCollider>()->Changed();
        board.Obj().SetPosition({0, 0, distance});
        return board;
    }
    void CountShots(Weapon& weapon) {
        weapon.ShootEvent.Add(&weapon, [this] { ++shots; });
    }
    int shots = 0;
};

TEST_F(SpecialWeaponsTest, PelletsShareTheDamageAndLoseItWithTheDistance) {
    auto& gun = *Place(R"(
        + Gun
          Weapon_Shotgun Damage=100 Buckshots=10 ShootDistance=10 FireRate=60 Bullets=2
            DamageDecayCurve={Keys=[{Time=0 Value=1 OutTangent=-1} {Time=1 Value=0 InTangent=-1}]}
    )")
                     .GetComponent<Weapon_Shotgun>();
    CountShots(gun);
    Board& board = PlaceBoard(5.05f);
    // FireRate=60 means one shot a second, so this frame makes the gun ready for the press.
    Frame(1.1f);
    gun.ActionPress();
    EXPECT_EQ(board.Hits, 10);
    // Each pellet carries 100 / 10 = 10. The curve falls evenly from 1 to 0 over ShootDistance, so
    // at 5 of 10 it gives 0.5, and ten pellets add up to 50.
    EXPECT_NEAR(board.Sum, 50, 0.5f);
    Hold(gun, 5);
    EXPECT_EQ(shots, 2);  // it is empty
}

TEST_F(SpecialWeaponsTest, TheDoubleBarrelledOneLoadsAfterTwoShots) {
    auto& gun = *Place("+ Gun\n  Weapon_DP12 Bullets=5 FireRate=120").GetComponent<Weapon_DP12>();
    CountShots(gun);
    Hold(gun, 1.1);
    // At 120 a minute both barrels are fired within the first 1.1 s. Holding on for another second
    // brings nothing, since the gun is loading, and the next pair comes by 2.9 s.
    EXPECT_EQ(shots, 2);
    Hold(gun, 1);
    EXPECT_EQ(shots, 2);
    Hold(gun, 0.8);
    EXPECT_EQ(shots, 4);
    Hold(gun, 4);
    EXPECT_EQ(shots, 5);
    gun.FillAmmo(1);  // it loads by itself
    // Nothing is pressed in this time, so the loading must go on without the trigger for the press
    // below to fire at once.
    Step(1.3);
    gun.ActionPress();
    EXPECT_EQ(shots, 6);
}

TEST_F(SpecialWeaponsTest, TheSniperFiresOncePerPressAndOnlyScoped) {
    auto& gun = *Place("+ Gun\n  Weapon_Sniper Damage=50").GetComponent<Weapon_Sniper>();
    CountShots(gun);
    std::string events;
    GameEvents::WeaponHitWithDamage.Add(&gun, [&](Ref<Weapon>, std::string) { events += "damage "; });
    GameEvents::WeaponHit.Add(&gun, [&](Ref<SurfaceMaterial>) { events += "hit "; });
    Board& board = PlaceBoard(200);
    Hold(gun, 0.5);
    EXPECT_EQ(shots, 0);
    gun.ActionEnd(false);
    gun.EnterScopeMode();
    board.Answer = DamageResult::Rejected;
    Hold(gun, 0.5);
    gun.ActionEnd(false);
    EXPECT_EQ(shots, 1);
    EXPECT_EQ(board.Sum, 50);
    // Here a rejected hit still raises the damage event. An ignored one, as the next shot shows,
    // raises only the plain hit event.
    EXPECT_EQ(events, "damage hit ");
    board.Answer = DamageResult::Ignored;
    gun.ActionStart();
    EXPECT_EQ(events, "damage hit hit ");
    EXPECT_EQ(gun.Bullets, 30);
}

TEST_F(SpecialWeaponsTest, TheSnipersSecondShotKillsWhoWearsATinHat) {
    Place(R"(
        + Floor at 0 -0.5 0
          BoxCollider Size=[40 1 40]
        + Guard < characters/tin_hat/tin_hat at 0 0 10 turn 180
        + Rifle < weapons/longhand/scoped
    )");
    Step(0.5);
    auto& gun = At<Weapon_Sniper>("Rifle");
    auto& guard = At<Humanoid>("Guard");
    gun.EnterScopeMode();
    for (int shots = 0; shots < 2; ++shots) {
        EXPECT_TRUE(guard.IsAlive());
        // The helmet is found anew for each shot, since the first one may move the guard. The gun
        // is then set 9 m in front of that point at the same height, so the shot flies level.
        Vec3 helmet = guard.Body->Head->Pose().Point({0, 0.14f, 0});
        gun.Obj().SetPosition(helmet - Vec3{0, 0, 9});
        gun.SetAimTarget(helmet);
        gun.ActionStart();
        // The rifle fires once per press, so the action has to end before the second shot.
        gun.ActionEnd(false);
        Step(0.1);
    }
    EXPECT_FALSE(guard.IsAlive());
}

TEST_F(SpecialWeaponsTest, ItGetsDarkAroundTheScopeBitByBit) {
    Place("+ Rifle < weapons/longhand/scoped");
    auto& gun = At<Weapon_Sniper>("Rifle");
    gun.EnterScopeView();
    gun.ShowScopeMask();
    // The overrides are applied to a fresh Surface to read the value they give. 1 means that the
    // mask is gone, 0 that it is fully dark.
    auto gone = [this] {
        Surface mask;
        At<MeshRenderer>("Rifle/Scoped/Mask").Overrides.ApplyTo(mask);
        return mask.Dissolve;
    };
    Step(0.1);
    EXPECT_NEAR(gone(), 0.5f, 0.1f);
    Step(0.2);
    EXPECT_EQ(gone(), 0);
    gun.HideScopeMask();
    // Hiding takes no time: the mask is gone without a frame in between.
    EXPECT_EQ(gone(), 1);
}

TEST_F(SpecialWeaponsTest, TheLauncherFiresOnReleaseUnlessItIsBlocked) {
    Content::SetFile("test/rocket.prefab", "+ Rocket off\n  ExplodingCollisionRocket Speed=20");
    auto& gun = *Place(R"(
        + Gun
          Weapon_RPG GrenadePrefab=test/rocket AutoAim=true FiringEvent -> Witness.Hear(over)
            ShootEvent -> Witness.Hear(shot)
    )")
                     .GetComponent<Weapon_RPG>();
    SceneObject& wall = Place("+ Wall\n  BoxCollider Size=[4 4 1]");
    // The wall is 1 thick, so its face is 2 m ahead in the first round and 0.05 m in the second. A
    // check that misses colliders at the very muzzle would let the second one pass.
    for (float distance : {2.5f, 0.55f}) {  // ahead, and touched by the muzzle
        wall.SetPosition({0, 0, distance});
        Hold(gun, 0.1);
        EXPECT_TRUE(gun.LookOutControlState);
        EXPECT_FALSE(gun.IsActionPrepared()) << distance;
        gun.ActionEnd(false);
        // The firing ends without a shot, and the rocket stays loaded.
        EXPECT_EQ(Heard(), "over");
    }
    EXPECT_EQ(gun.Bullets, 1);

    World::Destroy(wall);
    // The frame lets the destroyed wall go before the board is placed and the way is checked
    // again.
    Frame();
    Board& board = PlaceBoard(20);
    Hold(gun, 0.1);
    EXPECT_TRUE(gun.IsActionPrepared());
    gun.ActionEnd(false);
    Step(0.5);
    EXPECT_EQ(Heard(), "shot over");
    EXPECT_EQ(gun.Bullets, 0);
    board.Obj().SetPosition({8, 0, 20});  // the rocket follows the point that was aimed at
    Step(1);
    EXPECT_EQ(board.Sum, 200);
    EXPECT_FALSE(World::FindObject("Rocket(Clone)"));
    // The launcher holds a single rocket, so one of the five is taken.
    EXPECT_EQ(gun.FillAmmo(5), 1);
}

TEST_F(SpecialWeaponsTest, ARocketWithoutATargetEndsByItself) {
    auto& rocket = Place<ExplodingCollisionRocket>();
    Step(3.9);
    // 78 m in 3.9 s is a speed of 20 m a second. The rocket is still there now and gone 0.2 s
    // later, so it lasts about 4 seconds.
    EXPECT_NEAR(rocket.Obj().Position().z, 78, 1);
    Step(0.2);
    EXPECT_FALSE(World::FindObject("ExplodingCollisionRocket"));
}

TEST_F(SpecialWeaponsTest, ARocketFliesOnWhereItsTargetBroke) {
    SceneObject& pane = Place("+ Pane at 0 0 10\n  BoxCollider");
    Board& wall = PlaceBoard(20);
    Place<ExplodingCollisionRocket>().SetTarget(&pane, {.Point = {0, 0, 9.5f}});
    // The target loses its collider after it was chosen. The rocket must not stop or burst at the
    // old point but fly on to the wall, which 1.2 s at 20 m a second is long enough to reach.
    pane.GetComponent<BoxCollider>()->SetEnabled(false);
    Step(1.2);
    EXPECT_EQ(wall.Hits, 1);
}

TEST_F(SpecialWeaponsTest, WhatARocketStrikesCantHideBehindWhatItCarries) {
    auto& car = *Place("+ Car at 0 0 172 turn 17\n  BoxCollider Size=[2 2 4]\n  Board").GetComponent<Board>();
    // The load sits wholly inside the box of the car, so a line from the blast to the load crosses
    // the car, and one to the middle of the car meets the load. Neither may cost the car its hit.
    Place("+ Load at 0 0 172\n  BoxCollider Size=[0.2 0.2 0.2]");
    for (int shot = 0; shot < 20; ++shot) {
        // The start shifts by 2 cm a shot, up to 0.38, so the rockets strike the slanted car at
        // different points. Each has to count exactly once.
        Place<ExplodingCollisionRocket>().Obj().SetPosition({0.02f * float(shot), 0, 168});
        Step(0.5);
    }
    EXPECT_EQ(car.Hits, 20);
}

TEST_F(SpecialWeaponsTest, ACoverHidesThePlayerFromARocketButNoGuard) {
    Place("+ Cover at 0 0 12\n  BoxCollider Size=[4 4 0.5]");
    auto& hidden = *Place("+ Hidden at 0 0 13\n  BoxCollider\n  Board").GetComponent<Board>();
    for (const char* rocket : {"moments/warning_rocket", "weapons/parcel_post/rocket"}) {
        // In the second round this checks the first rocket: its blast must not have passed the
        // cover. The second rocket does reach the same board, so the kind of rocket decides, not
        // what stands behind the cover.
        EXPECT_EQ(hidden.Hits, 0) << rocket;
        Place(std::string("+ Rocket < ") + rocket).SetActive(true);
        Step(1);
    }
    EXPECT_EQ(hidden.Hits, 1);
}

TEST_F(SpecialWeaponsTest, ALauncherThatWouldHurtItsHolderIsBlocked) {
    auto launcher = Place("+ Launcher < weapons/parcel_post/parcel_post").GetComponent<Weapon_RPG>();
    auto rocket = launcher->GrenadePrefab->Instantiate().GetComponent<ExplodingCollisionRocket>();
    // Both numbers come from the game's own prefabs, so changing either one there can break this
    // test. Were the distance smaller, a shot that is allowed could burst within reach of the
    // holder.
    EXPECT_GT(launcher->BlockDistance, rocket->ExplosionRadius);
}

TEST_F(SpecialWeaponsTest, AKitIsUsedUpWhenTheActionIsHeld) {
    auto& kit = Place<Weapon_AIM>();
    int uses = 0;
    kit.ShootEvent.Add(&kit, [&] { ++uses; });
    kit.ActionStart();
    Step(0.1f);
    kit.ActionEnd(false);  // a tap
    Step(0.3f);
    // The wait after the tap shows that a hold broken off early does not finish later.
    EXPECT_EQ(kit.Count, 3);
    kit.ActionStart();
    EXPECT_TRUE(kit.LookOutControl);
    // Ending with true does not call the use off: the control stays taken, and one piece is gone
    // 0.3 s later.
    kit.ActionEnd(true);
    EXPECT_TRUE(kit.LookOutControl);
    Step(0.3f);
    EXPECT_EQ(kit.Count, 2);
    kit.Count = 0;
    kit.ActionStart();
    EXPECT_EQ(uses, 2);
}

TEST_F(SpecialWeaponsTest, AFlameGrowsAndBurnsByTicks) {
    auto& gun = *Place(R"(
        + Gun
          Weapon_Flamethrower IKCaller=this MaxFireDistance=4 FireDistanceChangeTime=0.5 FireIntensity=2 Bullets=20
          AfterIKCaller
    )")
                     .GetComponent<Weapon_Flamethrower>();
    CountShots(gun);
    Board& board = PlaceBoard(3.05f);
    gun.ActionStart();
    // The flame grows to 4 m in 0.5 s, so at an even pace it is 2.8 m long after 0.35 s, short of
    // the board's face at 3.
    Step(0.35);
    EXPECT_EQ(board.Hits, 0);  // the flame has not come that far
    Step(0.65);
    EXPECT_GE(board.Hits, 5);
    // Each hit deals FireIntensity, here 2, whatever the number of ticks.
    EXPECT_EQ(board.Sum, 2 * float(board.Hits));
    EXPECT_EQ(board.Fires, board.Hits);
    gun.ActionEnd(false);
    Step(0.1);
    int before = board.Hits;
    gun.ActionStart();
    Step(0.35);
    EXPECT_EQ(board.Hits, before) << "it grows anew";
    Step(3);
    // Each shot takes one unit of fuel, so the count ends with the tank although the action is
    // still on.
    EXPECT_EQ(shots, 20);
    EXPECT_EQ(gun.Bullets, 0);
}

TEST_F(SpecialWeaponsTest, AFlamethrowersReloadIsHeard) {
    Place("+ Kiln < weapons/kiln/kiln");
    Frame();
    At<Weapon_Flamethrower>("Kiln").PutReloadEvent.Invoke();
    Frame();  // a flame that is out silences its own source
    EXPECT_TRUE(At<AudioSource>("Kiln/Hands").IsPlaying());
}

TEST_F(SpecialWeaponsTest, TheFireGunSetsAGuardAlightBeforeHeFalls) {
    Place(R"(
        + Floor at 0 -0.5 0
          BoxCollider Size=[40 1 40]
        + Guard < characters/tollman/tollman at 0 0 12 turn 180
          ~ :HumanoidBotHealth Health=420 MaxHealth=420
        + Lent < props/lent/fire_gun
    )");
    Step(0.5);
    auto& gun = At<Weapon_Firegun>("Lent/Gun");
    auto& guard = At<HumanoidBotHealth>("Guard");
    bool hasBurnt = false;
    gun.ActionStart();
    // The loop ends with the guard's death or after 3 seconds, so a gun that is too weak fails the
    // test instead of hanging it.
    for (double end = Time::Now + 3; Time::Now < end && guard.IsAlive(); Step(1 / 60.)) {
        Vec3 chest = At<Humanoid>("Guard").Body->SpineMid->Position();
        // The gun follows the chest in each frame, 11 m before it and looking along z, so the
        // guard's own movement cannot spoil the aim.
        gun.Obj().SetPose({chest - Vec3{0, 0, 11}, {}});
        // The fire may be out by the time he falls, so it is enough that he burnt at any moment.
        hasBurnt |= guard.IsBurning();
    }
    EXPECT_TRUE(hasBurnt);
    EXPECT_FALSE(guard.IsAlive());
}

TEST_F(SpecialWeaponsTest, AFiregunSprays) {
    auto& gun =
        *Place("+ Gun\n  Weapon_Firegun FireProbability=100 Spray=1 Spread=0").GetComponent<Weapon_Firegun>();
    CountShots(gun);
    Board& board = PlaceBoard(3);
    gun.ActionStart();
    Frame(0.02f);
    gun.ActionEnd(false);
    Frame(0.5f);
    EXPECT_EQ(shots, 1);
    // Hits of type Fire make up exactly half of all hits, so each comes with one of another type.
    EXPECT_EQ(board.Hits, 2 * board.Fires);
    EXPECT_GE(board.Fires, 7);
    EXPECT_LE(board.Fires, 10);

    gun.ShotDelay = 0.25f;
    gun.ActionStart();
    shots = 0;
    // A delay of 0.25 s is 3.25 frames here. Rounding it up to 4 would give about 16 shots instead
    // of 20, so the remainder has to count.
    for (int i = 0; i < 65; ++i) Frame(1 / 13.f);  // 5 seconds on a slow machine
    EXPECT_NEAR(shots, 20, 1);
}

}  // namespace
