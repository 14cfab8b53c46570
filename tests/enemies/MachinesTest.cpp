// Guns that nobody holds: the automatic turret and the drone.
#include "engine/physics/Rigidbody.h"
#include "game/enemies/drone/QuadrocopterBot.h"
#include "game/enemies/turret/AutoTurret.h"
#include "game/levels/fights/Fight.h"
#include "tests/Support.h"

namespace {

class MachinesTest : public GameTest {};

TEST_F(MachinesTest, TheTurretFiresWhereItSweepsAndRestsWhereItIs) {
    Place(R"(
        + Turret < vehicles/auto_turret/auto_turret
          ~ :AutoTurret Enabled=true ShootTime=1 ShootTimeRandom=0 StopTime=1 StopTimeRandom=0 AnglePerSecond=100 Health=20
    )");
    AutoTurret& turret = At<AutoTurret>("Turret");
    float limit = turret.Stand->AngleLimit.y;
    int shots = 0;
    turret.Stand->TargetWeapon->ShootEvent.Add(&turret, [&] { ++shots; });
    auto yaw = [&] {
        Vec3 ahead = turret.Stand->WeaponPivot->Forward();
        return SignedAngle({0, 0, 1}, ahead);
    };
    Step(0.05);
    EXPECT_LT(yaw(), 0);
    EXPECT_TRUE(StepUntil([&] { return yaw() > limit - 0.1f; }, 1));
    EXPECT_TRUE(StepUntil([&] { return !turret.Stand->TargetWeapon->ActionActive(); }, 1));
    EXPECT_GT(shots, 5);
    float resting = yaw();
    int before = shots;
    Step(0.8);
    EXPECT_EQ(shots, before);
    EXPECT_EQ(yaw(), resting);
    EXPECT_TRUE(StepUntil([&] { return shots > before; }, 0.5));
    EXPECT_TRUE(StepUntil([&] { return yaw() < 0; }, 1)) << "it sweeps back";

    std::string told;
    turret.DeadEvent.Add(&turret, [&] { told += "dead "; });
    turret.IHealthChangedEvent.Add(&turret, [&](float health) { told += Format("{0}", health); });
    EXPECT_EQ(turret.OnDamage({.Value = 30}), DamageResult::Applied);
    EXPECT_EQ(told, "dead 0");
    EXPECT_EQ(turret.OnDamage({.Value = 30}), DamageResult::Rejected);
    EXPECT_TRUE(turret.IsComplete());
    before = shots;
    Step(3);
    EXPECT_EQ(shots, before);
}

TEST_F(MachinesTest, ATurretThatWasShotBeforeItsFightStaysAWreck) {
    Place(R"(
        + Here
          WayPoint
        + Route
          FightRoute EnemyHealth=3
          + Fight
            Fight Shelter=/Here
              BeginEvent -> Turret:AutoTurret.SetEnabled(true)
              BeginEvent -> Turret:SelectableAttackTarget.ActiveTarget()
            + Turret < vehicles/auto_turret/auto_turret
    )");
    At<AutoTurret>("Route/Fight/Turret").OnDamage({.Value = 400});
    Step(0.1);
    At<Fight>("Route/Fight").Begin();
    Step(0.1);
    EXPECT_TRUE(At<Fight>("Route/Fight").IsWon());
    EXPECT_FALSE(AttackTargets::GetFirst(1)) << "the player still aims at it";
}

TEST_F(MachinesTest, AControllerAnswersToChange) {
    SimplePID pid;
    EXPECT_FLOAT_EQ(pid.Update(2, 0.1f), 6);
    EXPECT_FLOAT_EQ(pid.Update(2, 0.1f), 2);
    EXPECT_FLOAT_EQ(pid.Update(5, 0), 2) << "in a pause";
}

TEST_F(MachinesTest, TheDroneComesFiresInBurstsAndFalls) {
    Place(R"(
        + Ground at 0 -0.5 0
          BoxCollider Size=[60 1 60]
        + Friend at 0 1 12
          AttackTarget Tag=0
        + Flight < vehicles/drone/flight at 0 4 0
    )");
    QuadrocopterBot& drone = At<QuadrocopterBot>("Flight/Drone");
    int shots = 0;
    drone.Stand->TargetWeapon->ShootEvent.Add(&drone, [&] { ++shots; });
    ASSERT_TRUE(StepUntil([&] { return shots > 0; }, 20));
    EXPECT_TRUE(drone.IsDestination({0, 4, 0}, 4));
    drone.SetEnabled(false);
    drone.SetEnabled(true);
    drone.Obj().SetActive(false);
    drone.Obj().SetActive(true);
    Step(0.5);
    shots = 0;
    ASSERT_TRUE(StepUntil([&] { return shots > 0; }, 20));
    double first = Time::Now;
    Step(6);
    int burst = shots;
    ASSERT_TRUE(StepUntil([&] { return shots > burst; }, 10));
    EXPECT_NEAR(Time::Now - first, 12, 0.2) << "one routine, not two";

    for (int i = 0; i < 600; ++i) {
        Step(1 / 60.);
        Vec3 up = Rotate(drone.Obj().Rotation(), {0, 1, 0});
        ASSERT_LT(Angle(up, {0, 1, 0}), 29) << "20 degrees about each axis";
    }
    drone.OnDamage({.Value = drone.Health - 0.5f});
    EXPECT_TRUE(drone.IsComplete());
    EXPECT_FALSE(drone.ShootTarget->IsActive());
    Step(4);
    EXPECT_LT(drone.Obj().Position().y, 0.6f);
}

}  // namespace
