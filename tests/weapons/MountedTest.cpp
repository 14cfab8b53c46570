// Mounted guns, and damage by running into things or through thin ones.
#include "engine/physics/Collider.h"
#include "engine/physics/Rigidbody.h"
#include "game/characters/Humanoid.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/weapons/damage/CollisionDamage.h"
#include "game/weapons/damage/ShotThrough.h"
#include "game/weapons/mounted/BarrelRotator.h"
#include "game/weapons/mounted/WeaponHelicopterRifle.h"
#include "game/weapons/mounted/WeaponStand.h"
#include "game/weapons/targets/ShootTarget.h"
#include "tests/weapons/Range.h"

namespace {

// The range adds test content and Hold() but no gun, so each test places the stands, guns and
// bodies it needs.
class MountedTest : public RangeTest {};

TEST_F(MountedTest, AStandTurnsWithinItsLimits) {
    Place(R"(
        + Stand turn 90
          WeaponStand WeaponPivot=Gun AngleLimit=[30 45] TargetWeapon=Gun
          + Gun at 0 1 0
            Weapon_Rifle
    )");
    auto& stand = At<WeaponStand>("Stand");
    EXPECT_TRUE(stand.TargetWeapon->WeaponOnStand);
    // AngleLimit holds the pitch limit first, then the yaw limit, both counted from where the
    // stand looks, which is yaw 90. A target straight along z would need yaw 0 and stops at 90 -
    // 45 = 45. Positive pitch looks down: from the gun at height 1 to -4.773 is a drop of 5.773
    // over 10, or 30 degrees. With UpLimit the gun does not rise at all, where it would otherwise
    // stop at -30.
    struct {
        Vec3 Target;  // the stand looks along x
        bool UpLimit;
        float Yaw, Pitch;
    } cases[] = {
        {{10, 1, 0}, false, 90, 0},   {{10, 1, 10}, false, 45, 0}, {{0, 1, 10}, false, 45, 0},
        {{1, 99, 0}, false, 90, -30}, {{1, 99, 0}, true, 90, 0},   {{10, -4.773f, 0}, true, 90, 30},
    };
    for (auto& [target, upLimit, yaw, pitch] : cases) {
        stand.UpLimit = upLimit;
        stand.SetTarget(target);
        // Comparing directions avoids trouble with angles that wrap around. A difference of 0.01
        // is a little over half a degree.
        Vec3 forward = stand.WeaponPivot->Forward(), wanted = Rotate(Euler({pitch, yaw, 0}), {0, 0, 1});
        EXPECT_LT(Length(forward - wanted), 0.01f) << target.x << " " << target.y << " " << target.z;
    }
}

TEST_F(MountedTest, ATowerClosesItsErrorBitByBit) {
    Place(R"(
        + Stand
          WeaponRotaryStand TowerPivot=Tower WeaponPivot=Tower/Gun AngleLimit=[30 45]
          + Tower
            + Gun
    )");
    auto& stand = At<WeaponRotaryStand>("Stand");
    Frame(1 / 60.f);
    stand.SetTarget({10, 0, 0});
    // One call covers 3 of the 90 degrees, so the target has to be set again in each frame until
    // the tower arrives.
    EXPECT_NEAR(Yaw(stand.TowerPivot->Rotation()), 3, 0.01f);
    for (int i = 0; i < 400; ++i) {
        Frame(1 / 60.f);
        stand.SetTarget({10, 0, 0});
    }
    // The gun is a child of the tower and turns with it. It reaches 90 degrees although AngleLimit
    // says 45, so that limit does not hold back the yaw here.
    EXPECT_NEAR(Yaw(stand.WeaponPivot->Rotation()), 90, 0.1f);
}

TEST_F(MountedTest, AHelicoptersGunFiresWhileItsActionIsOn) {
    Place("+ Target at 0 0 20\n  BoxCollider\n  + Part\n  ShootTarget Health=1000");
    auto& gun = Place<WeaponHelicopterRifle>();
    gun.SetIgnoreConsumption(true);
    gun.ActionStart();
    Step(4);
    gun.ActionEnd(false);
    float health = At<ShootTarget>("Target").Health;
    EXPECT_LT(health, 500);
    EXPECT_GT(gun.Bullets, 0);
    Step(1);
    EXPECT_EQ(At<ShootTarget>("Target").Health, health);

    gun.ActionStart();
    // 70 shots in 6 seconds are one in about 0.086 s, slightly longer than a frame at 12 a second.
    // A timer that dropped the remainder would fire in every second frame and give 36, so the time
    // left over has to be carried on.
    for (int rate : {12, 20, 60}) {
        int shots = 0;
        gun.ShootEvent.Add(&gun, [&] { ++shots; });
        for (int i = 0; i < 6 * rate; ++i) Frame(1 / float(rate));
        EXPECT_NEAR(shots, 70, 1) << rate << " frames a second";
        // The listener holds a reference to this round's counter, so it must be removed before the
        // counter goes out of scope.
        gun.ShootEvent.RemoveAll(&gun);
    }
}

TEST_F(MountedTest, BarrelsSpinByOneAndRunOut) {
    Place("+ Barrels\n  BarrelRotator TrunksCount=4 RotateTime=0.1 StopTime=1");
    auto& barrels = At<BarrelRotator>("Barrels");
    // One step is a full turn divided by TrunksCount: 360 / 4 = 90 degrees, made within
    // RotateTime.
    barrels.NextTrunk();
    Step(0.1);
    EXPECT_NEAR(EulerAngles(barrels.Obj().Rotation()).z, 90, 16);
    Step(1.2);
    // StopTime has passed by now, so the rotation must stay exactly the same, not just nearly.
    Quat rest = barrels.Obj().Rotation();
    Step(0.5);
    EXPECT_TRUE(barrels.Obj().Rotation() == rest);
}

TEST_F(MountedTest, AThinBoardLetsAPartOfTheDamageThrough) {
    Place(R"(
        + Board at 0 0 5
          BoxCollider Size=[2 2 0.02]
          ShotThrough DamagageReduceMultiplier=0.5
        + Target at 0 0 8
          BoxCollider
          ShootTarget
    )");
    auto rifle = Place("+ Rifle\n  Weapon_Rifle").GetComponent<Weapon_Rifle>();
    rifle->CallOneShoot();
    // A rifle bullet takes about 15, give or take a tenth. The board lets half of it through, so
    // 100 - 7.5 = 92.5 is left.
    EXPECT_NEAR(At<ShootTarget>("Target").Health, 92.5f, 1);
    World::Destroy(*World::FindObject("Target"));
    Frame();
    // No check follows: the shot merely has to get through the board and end without finding
    // anything to hurt.
    rifle->CallOneShoot();  // nothing is behind it
}

TEST_F(MountedTest, TwoThinBoardsInOnePlaneLetAShotPass) {
    // Both boards fill the same space, so the shot meets the second one right where it enters the
    // first. The test asks that some damage arrives, not how often it was halved.
    for (int i = 0; i < 2; ++i)
        Place("+ Board at 0 0 5\n  BoxCollider Size=[2 2 0.02]\n  ShotThrough DamagageReduceMultiplier=0.5");
    Place("+ Target at 0 0 8\n  BoxCollider\n  ShootTarget");
    Place("+ Rifle\n  Weapon_Rifle").GetComponent<Weapon_Rifle>()->CallOneShoot();
    EXPECT_LT(At<ShootTarget>("Target").Health, 100);
}

TEST_F(MountedTest, AFallingWeightHurtsBySpeed) {
    Place(R"(
        + Target
          BoxCollider Size=[4 1 4]
          ShootTarget Health=1000
        + Weight at 0 3 0
          Rigidbody
          BoxCollider
          CollisionDamage DamageMask=1 CollisionEvent -> Witness.Hear(hit)
    )");
    Step(3);
    // The weight lies on the target for the rest of the 3 seconds, yet the event is heard once and
    // the health drops once, by 200. Resting contact must not count as a new blow.
    EXPECT_EQ(Heard(), "hit");
    EXPECT_EQ(At<ShootTarget>("Target").Health, 800);  // it fell 2 m: more than 4 m/s
}

TEST_F(MountedTest, ARollingRockThrowsAGuardAheadOfIt) {
    Place(R"(
        + Floor at 0 -0.5 0
          BoxCollider Size=[60 1 60]
        + Guard < characters/tollman/tollman
        + Rock < props/rock/rock_middle at 0 0.53 -3
    )");
    // The guard gets half a second to settle on the floor before the rock is let go.
    Step(0.5);
    At<Rigidbody>("Rock").SetKinematic(false);
    At<Rigidbody>("Rock").SetVelocity({0, 0, 9});
    Step(2);
    // The body is measured at the spine, since the root of the guard need not follow a thrown
    // body. The upper bound catches a guard who is flung much too far.
    float thrown = At<Humanoid>("Guard").Body->SpineMid->Position().z;
    EXPECT_GT(thrown, 0.5f);
    EXPECT_LT(thrown, 10);
}

}  // namespace
