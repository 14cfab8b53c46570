// The tank: how it drives, aims and ends.
#include "engine/audio/AudioSource.h"
#include "engine/physics/Rigidbody.h"
#include "game/enemies/tank/BotTankHandler.h"
#include "game/enemies/tank/TankRoute.h"
#include "game/weapons/grenades/ExplodingCollisionRocket.h"
#include "tests/Support.h"

namespace {

// Every test here starts from PlaceTank() and then lets simulated time pass with Step() or
// StepUntil(), so the durations below are game seconds.
class TankTest : public GameTest {
protected:
    // The ground box is 1 thick and centred at y = -0.5, so its top lies at y = 0. The tank starts
    // at the origin facing +z with the target 20 to its right, which means its turret must swing
    // about 90 degrees before it can fire. What a test passes in is placed after the tank.
    BotTank& PlaceTank(const std::string& more = "") {
        Place(R"(
            + Ground at 0 -0.5 0
              BoxCollider Size=[200 1 200]
            + Friend at 20 1.5 0
              AttackTarget Tag=0
            + Tank < vehicles/tank/tank
        )");
        if (!more.empty()) Place(more);
        return At<BotTank>("Tank");
    }
    // Degrees from +z. A half turn can come out as 180 or -180, so compare its absolute value
    // there.
    static float Heading(const BotTank& tank) { return SignedAngle({0, 0, 1}, tank.Obj().Forward()); }
};

TEST_F(TankTest, ItPassesSomePointsStopsAtOthersAndTurnsAtTheEnd) {
    BotTank& tank = PlaceTank(R"(
        + Way
          TankRoute Waypoints=[A B C]
          + A at 0 0 8
            TankWaypoint
              ReachedEvent -> Witness.Hear(passed)
          + B at 2 0 16
            TankWaypoint
              ReachedEvent -> Witness.Hear(stopped)
          + C at -6 0 16 turn 180
            TankWaypoint
              ReachedEvent -> Witness.Hear(there)
    )");
    // Both start at the limit so that the first sample replaces it. Had the tank never come near
    // B, the check for B would fail on the untouched value.
    float slowestAtA = kNoLimit, slowestAtB = kNoLimit;
    At<BotTankHandler>("Tank").MoveTo(&At<TankRoute>("Way"));
    TankDrive& drive = *tank.Controlled->Drive;
    std::string heard;
    // Gives up after 60 * 40 steps, which is 40 seconds, so a tank that gets stuck fails the test
    // and doesn't hang it.
    for (int i = 0; i < 60 * 40 && heard.find("there") == std::string::npos; ++i) {
        Step(1 / 60.);
        float z = tank.Obj().Position().z;
        if (z > 6 && z < 9) slowestAtA = std::min(slowestAtA, drive.CurrentMoveSpeed);
        if (z > 15) slowestAtB = std::min(slowestAtB, drive.CurrentMoveSpeed);
        // Heard() has to hand over only what is new since the last call, or the words would pile
        // up and the comparison below would fail.
        heard += Heard();
    }
    EXPECT_EQ(heard, "passedstoppedthere");
    EXPECT_GT(slowestAtA, 2);
    EXPECT_LT(slowestAtB, 0.3f);
    EXPECT_NEAR(tank.Obj().Position().x, -6, 0.2);
    EXPECT_NEAR(std::fabs(Heading(tank)), 180, 1.1);
    Step(0.1);
    EXPECT_EQ(tank.DebugCurrentState(), "BotTankIdleState");
}

TEST_F(TankTest, ItAlsoComesToWhereItStandsAndToWhatLiesBesideIt) {
    BotTank& tank = PlaceTank("+ Goal\n  TankWaypoint\n    ReachedEvent -> Witness.Hear(there)");
    // One goal almost under the tank, one to its right and one to its left and slightly behind.
    // None can be reached by simply driving ahead.
    for (Vec3 place : {Vec3{0.05f, 0, 0}, {1.4f, 0, 0.3f}, {-2, 0, -0.5f}}) {
        // The old order must go before the tank is put back at the origin, or it would still steer
        // from there.
        tank.MoveReset();
        tank.Obj().SetPose({});
        At<TankWaypoint>("Goal").Obj().SetPosition(place);
        tank.MoveTo(&At<TankWaypoint>("Goal"));
        EXPECT_TRUE(StepUntil([&] { return Heard() == "there"; }, 20)) << place.x;
    }
}

TEST_F(TankTest, WhereAWaypointIsMissingItGoesOnToTheNextAndStopsAtTheLast) {
    BotTank& tank = PlaceTank(R"(
        + A at 0 0 8
          TankWaypoint
        + B at 0 0 12
          TankWaypoint
    )");
    Ref<TankWaypoint> a = &At<TankWaypoint>("A"), b = &At<TankWaypoint>("B");
    // The gaps stand at the start and in the middle. Destroying b during the drive adds one at the
    // end, so the tank must settle at a (z = 8) and not go on to 12.
    tank.MoveTo({nullptr, a, nullptr, b});
    Step(3);
    World::Destroy(b->Obj());
    Step(6);
    EXPECT_NEAR(tank.Obj().Position().z, 8, 1.1);
    EXPECT_EQ(tank.DebugCurrentState(), "BotTankIdleState");
}

TEST_F(TankTest, ItClimbsASlopeAndStillFindsItsWay) {
    BotTank& tank = PlaceTank(R"(
        + Slope at 0 1.2 14 turn -12 0 0
          BoxCollider Center=[0 -0.5 0] Size=[12 1 16]
        + Way
          TankRoute Waypoints=[A]
          + A at 0 0 15 turn 40
            TankWaypoint
              ReachedEvent -> Witness.Hear(there)
    )");
    At<BotTankHandler>("Tank").MoveTo(&At<TankRoute>("Way"));
    EXPECT_TRUE(StepUntil([&] { return Heard() == "there"; }, 30));
    // The box's centre is half its thickness below the object, so its top passes through y = 1.2
    // at z = 14. A lies 1 further up the 12 degree slope: 1.2 + tan(12) = 1.41. A itself is at y =
    // 0, so the difference in height must not keep it from being reached.
    EXPECT_NEAR(tank.Obj().Position().y, 1.2 + std::tan(12 * kRadians), 0.1);
    // The hull leans with the slope while the root object stays upright.
    EXPECT_NEAR(Angle(tank.Health->Obj().Up(), {0, 1, 0}), 12, 0.5);
    EXPECT_NEAR(Angle(tank.Obj().Up(), {0, 1, 0}), 0, 0.01);
    tank.Controlled->Weapon->FireEvent.Add(&tank, [] { Hear("shot"); });
    tank.EnableCombat();
    EXPECT_TRUE(StepUntil([&] { return Heard() == "shot"; }, 10)) << "its turret turns on a tilted hull";
}

TEST_F(TankTest, OrdersReplaceEachOther) {
    BotTank& tank = PlaceTank();
    tank.MoveForwardOn(5);
    Step(8);
    EXPECT_NEAR(tank.Obj().Position().z, 5, 0.15);
    tank.MoveForwardOn(20);
    Step(1);
    tank.TurnOn(90);  // replaces the drive
    Step(0.2);
    tank.MoveStop();  // but this doesn't stop a turn
    Step(8);
    EXPECT_NEAR(Heading(tank), 90, 0.1);
    EXPECT_EQ(tank.Controlled->Drive->CurrentRotateSpeed, 0) << "it leans and smokes as if it still turned";
    // The replaced order would have led from z = 5 to z = 25.
    EXPECT_LT(tank.Obj().Position().z, 9);
    tank.TurnOn(-90);
    Step(1);
    // Unlike MoveStop() above, this does end a turn. The comparison after it is exact because the
    // heading must not creep at all.
    tank.MoveReset();
    float heading = Heading(tank);
    Step(1);
    EXPECT_EQ(Heading(tank), heading);
    // An empty route has nothing to reach and must lead back to idle, not leave the tank waiting.
    tank.MoveTo(std::vector<Ref<TankWaypoint>>{});
    Step(0.1);
    EXPECT_EQ(tank.DebugCurrentState(), "BotTankIdleState");
}

TEST_F(TankTest, ItsGunPointsAtTheEnemyForASecondBeforeItFires) {
    BotTank& tank = PlaceTank();
    TankTurret& turret = *tank.Controlled->Turret;
    int shots = 0;
    tank.Controlled->Weapon->FireEvent.Add(&tank, [&] { ++shots; });
    Step(1);
    tank.EnableCombat();
    ASSERT_TRUE(StepUntil([&] { return turret.IsAimed(1, 1); }, 4));
    double aimed = Time::Now;
    ASSERT_TRUE(StepUntil([&] { return shots > 0; }, 4));
    double fired = Time::Now;
    EXPECT_NEAR(fired - aimed, 1, 0.1);
    // Measured from the muzzle and not from the tank's origin, since that is the line the shot
    // takes.
    Vec3 way = At<AttackTarget>("Friend").Obj().Position() - tank.Controlled->Weapon->ShootPoint->Position();
    EXPECT_LT(Angle(tank.Controlled->Weapon->ShootPoint->Forward(), way), 6) << "the hull rocks";
    ASSERT_TRUE(StepUntil([&] { return shots > 1; }, 8));
    EXPECT_NEAR(Time::Now - fired, 6, 0.2);
    At<AttackTarget>("Friend").Active = false;
    // Shots come 6 seconds apart, so 14 seconds would leave time for two more if the lost target
    // still counted.
    Step(14);
    EXPECT_EQ(shots, 2);
    float kept = turret.GetCurrentGunPitch();
    tank.MoveForwardOn(6);
    Step(6);
    EXPECT_NEAR(turret.GetCurrentGunPitch(), kept, 1) << "without an enemy it only sways";
}

TEST_F(TankTest, ATurretReachesWhatLiesBehindOnItsOwnLevelAndKeepsItsLimits) {
    BotTank& tank = PlaceTank();
    TankTurret& turret = *tank.Controlled->Turret;
    Step(0.1);
    // Straight behind is the hard case: the shortest rotation there could just as well go over the
    // top. The loop checks in each frame that the turret stays within about 8 degrees of upright
    // (cos 8 = 0.99).
    turret.SetTargetDirection({0, 0, -1});
    for (int i = 0; i < 300; ++i) {
        Step(1 / 60.);
        ASSERT_GT(turret.TurretTransform->Up().y, 0.99f);
        ASSERT_LE(turret.CurrentYawSpeed, turret.YawSpeed);
    }
    EXPECT_TRUE(turret.IsAimed(1, 1));
    turret.SetTargetDirection({0, 1, -1});  // 45 degrees up
    Step(4);
    // The pitch stops at its limit short of 45 degrees, so the gun must not report that it is
    // aimed.
    EXPECT_NEAR(turret.GetCurrentGunPitch(), turret.MaxPitch, 0.1);
    EXPECT_FALSE(turret.IsAimed(1, 1));
    // Dropping the target leaves the gun where it is. Only ResetPose() brings it back to level and
    // forward.
    turret.ResetTarget();
    Step(2);
    EXPECT_NEAR(turret.GetCurrentGunPitch(), turret.MaxPitch, 0.5) << "it keeps it";
    turret.ResetPose();
    Step(6);
    EXPECT_NEAR(turret.GetCurrentGunPitch(), 0, 0.5);
    EXPECT_NEAR(turret.GetYawAngleToTarget({0, 0, 1}), 0, 0.5);
}

TEST_F(TankTest, FourRocketsThrowItsTurretOffAndTheWreckObeysNobody) {
    BotTank& tank = PlaceTank();
    tank.EnableCombat();
    tank.MoveForwardOn(30);
    Step(2);
    // Taken before the rockets hit, because the test must still find the turret once it has left
    // the tank.
    Ref<SceneObject> turret = tank.Controlled->Turret->TurretTransform;
    int told = 0;
    tank.ConditionEvent.Add(&tank, [&](Ref<ICondition>) { ++told; });
    // Refused for its type, however large the value.
    EXPECT_EQ(tank.Health->OnDamage({.Type = DamageTypes::RifleHard, .Value = 9000}), DamageResult::Rejected);
    Ref<Prefab> rocket = Content::Find<Prefab>("weapons/parcel_post/rocket");
    for (int i = 0; i < 4; ++i) {
        // Asked before each hit, so the first three rockets must not be enough.
        EXPECT_FALSE(tank.IsComplete()) << i;
        SceneObject& shot = rocket->Instantiate(tank.Obj().Position() + Vec3{0, 6, 0}, Euler({90, 0, 0}));
        shot.SetActive(true);
        Step(0.6);
    }
    EXPECT_TRUE(tank.IsComplete());
    EXPECT_EQ(told, 1);
    EXPECT_FALSE(tank.SelfAttackTarget->IsActive());
    EXPECT_FALSE(At<AudioSource>("Tank/Idle").IsPlaying()) << "its engine";
    EXPECT_EQ(turret->Parent(), nullptr);
    float highest = turret->Position().y;
    // The condition never holds on purpose: this runs the full 3 seconds and records the turret's
    // peak on the way.
    StepUntil(
        [&] {
            highest = std::max(highest, turret->Position().y);
            return false;
        },
        3);
    EXPECT_GT(highest, 3);
    EXPECT_LT(turret->Position().y, 2.5f);
    Vec3 place = tank.Obj().Position();
    // A wreck must ignore driving, aiming and even a forced shot.
    tank.MoveForwardOn(5);
    tank.EnableCombat();
    tank.FireForce();
    Step(2);
    EXPECT_LT(Length(tank.Obj().Position() - place), 0.01f);
    EXPECT_FALSE(tank.IsCombatEnabled);
}

}  // namespace
