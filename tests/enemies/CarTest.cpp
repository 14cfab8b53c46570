// The enemy car and its gunner: how they come, fight and end.
#include "game/enemies/vehicles/BotCarController.h"

#include "game/characters/cover/HumanoidCoverController.h"
#include "game/characters/equip/HumanoidWeaponsController.h"
#include "game/enemies/vehicles/CarGunnerController.h"
#include "game/weapons/mounted/WeaponStand.h"
#include "tests/Support.h"

namespace {

class CarTest : public GameTest {
protected:
    BotCarController& PlaceCar() {
        Place(R"(
            + Ground at 0 -0.5 0
              BoxCollider Size=[200 1 200]
            + Player at 0 1.5 60
              AttackTarget Tag=0
            + Road
              Spline Points=[[0 0 0] [0 0 20] [6 0 30]]
            + Car < vehicles/toll_car/toll_car
              ~ :BotCarController StartPath=Road
                DestroyEvent -> Witness.Hear(gone)
        )");
        return At<BotCarController>("Car");
    }
    static DamageData Rocket(float value = 1400) {
        return {.Type = DamageTypes::Explosion, .Value = value, .Direction = {0, 0, 1}, .Point = {0, 1, 0}};
    }
};

TEST_F(CarTest, ItComesWithItsGunnerAndStopsGently) {
    BotCarController& car = PlaceCar();
    SimpleBot& gunner = *car.Obj().GetComponent<CarGunnerController>()->Gunner;
    float last = 0, hardest = 0, fastest = 0;
    Vec3 before = car.Obj().Position();
    for (int i = 0; i < 60 * 9; ++i) {
        Step(1 / 60.);
        float speed = Length(car.Obj().Position() - std::exchange(before, car.Obj().Position())) * 60;
        if (i > 5) hardest = std::max(hardest, std::fabs(speed - last));
        fastest = std::max(fastest, last = speed);
    }
    EXPECT_NEAR(fastest, 9, 0.3f);
    EXPECT_LT(hardest, 0.6f) << "metres a second, from frame to frame";
    EXPECT_LT(Length(car.Obj().Position() - Vec3{6, 0, 30}), 0.1f);
    EXPECT_TRUE(gunner.Controlled->Cover()->InCover());
    EXPECT_LT(Length(gunner.Obj().Position() - car.Obj().Position()), 1.5f) << "he rides along";
    for (const VehicleWheel& wheel : car.Wheels)
        EXPECT_NEAR(wheel.Visual->Position().y, wheel.Radius, 0.02f) << "on the ground";

    gunner.ForceKill();
    const SceneObject& gun = *World::Find<WeaponStand>()->WeaponPivot;
    Quat aimed = gun.Rotation();
    World::FindObject("Player")->SetPosition({-20, 1.5f, 60});
    Step(2);
    EXPECT_LT(Angle(gun.Rotation(), aimed), 1) << "nobody aims it any more";
}

TEST_F(CarTest, AGuardFiresFromItToo) {
    auto guard = Place("+ Guard < characters/tollman/tollman at 9 0 9").GetComponent<HumanoidBot>();
    BotCarController& car = PlaceCar();
    car.Obj().GetComponent<CarGunnerController>()->HGunner = guard;
    int shots = 0;
    guard->Controlled->WeaponController->ShootEvent.Add(&car, [&] { ++shots; });
    EXPECT_TRUE(StepUntil([&] { return shots > 0; }, 8));
    EXPECT_LT(Length(guard->Obj().Position() - car.Obj().Position()), 1.5f);
}

TEST_F(CarTest, ThreeRocketsDestroyItAndItsGunner) {
    BotCarController& car = PlaceCar();
    Ref<SimpleBot> gunner = car.Obj().GetComponent<CarGunnerController>()->Gunner;
    Step(1);
    EXPECT_EQ(car.OnDamage({.Type = DamageTypes::RifleHard, .Value = 9999}), DamageResult::Rejected);
    EXPECT_EQ(car.OnDamage(Rocket()), DamageResult::Applied);
    EXPECT_EQ(car.OnDamage(Rocket()), DamageResult::Applied);
    EXPECT_FALSE(car.IsComplete());
    EXPECT_TRUE(gunner->IsAlive());
    car.OnDamage(Rocket());
    EXPECT_TRUE(car.IsComplete());
    EXPECT_FALSE(gunner->IsAlive());
    EXPECT_EQ(gunner->Obj().Parent(), nullptr);
    EXPECT_EQ(Heard(), "gone");
    EXPECT_EQ(car.OnDamage(Rocket()), DamageResult::Rejected);
    Frame(0.05f);  // long enough for physics to move the car before its gunner has fallen
    EXPECT_TRUE(StepUntil([&] { return car.Obj().Position().y > 0.2f; }, 1)) << "the blast throws it up";
    Step(3);
    EXPECT_LT(std::fabs(car.Obj().Position().y), 0.8f) << "the wreck lies on the ground";
    car.SetPath(car.StartPath);
    EXPECT_FALSE(car.Walker->EnabledSelf()) << "and takes no more orders";
}

TEST_F(CarTest, AtAnyFrameRateItsWheelsTurnAsFar) {
    for (float frame : {1 / 60.f, 1 / 20.f}) {
        VehicleSteering steering;
        for (float heading = 0; heading < 10; heading += 10 * frame) {  // 10 degrees in one second
            Frame(frame);
            steering.Follow(heading, 80, 10);
        }
        EXPECT_NEAR(steering.Angle, 16, 0.5f) << "frames of " << frame;
    }
}

}  // namespace
