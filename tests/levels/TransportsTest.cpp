// What drives through a level with people on it: the player's ride, the Toll's pickup and a motorcycle.
#include "engine/ui/Ui.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/equip/HumanoidWeaponsController.h"
#include "game/core/Services.h"
#include "game/enemies/simple/BotHealth.h"
#include "game/enemies/simple/SimpleBot.h"
#include "game/levels/manager/LevelManager.h"
#include "game/levels/transports/PlayerCarController.h"
#include "game/levels/transports/Transport_Motorcycle.h"
#include "game/player/health/PlayerHealth.h"
#include "tests/Support.h"

namespace {

// Stands in for the game's screen and records in HasControls whether the player has his controls,
// which the ride tests read. It registers itself as the IPlayerScreen service when it is created;
// the remaining calls do nothing.
class RideScreen : public Component, public IPlayerScreen {
    COMPONENT(RideScreen, Component)
public:
    bool HasControls = true;
    void OnCreated() override { The<IPlayerScreen> = this; }
    void ShowControlls() override { HasControls = true; }
    void HideControlls() override { HasControls = false; }
    void ShowStates() override {}
    void HideStates() override {}
    void ResetCrosshairToCenter() override {}
    Box FightArea() override { return Ui::SafeArea; }
    void Ask(const Offer&, std::function<void(Answers)>) override {}
};
DESCRIBE(RideScreen) {
    METHODS(ShowControlls);
}

// The scenes are written as text, and their events send a word to Witness. The tests wait until
// Heard() returns that word, "out" for the car and "off" for the motorcycle, instead of relying on
// a fixed time.
class TransportsTest : public GameTest {
protected:
    // The ground is 1 thick with its centre at -0.5, so its top lies at y = 0, and the height
    // checks below count from there. The way leads 40 along z and bends 4 to the side in its
    // second half.
    void PlaceGround(const std::string& scene) {
        Place(R"(
            + Ground at 0 -0.5 0
              BoxCollider Size=[200 1 200]
            + Mesh
              NavMeshSource Cell=0.3
            + Way
              Spline Points=[[0 0 0] [0 0 20] [4 0 40]]
        )" + scene);
    }

    // ---- The player's ride
    PlayerCarController& PlaceRide() {
        // The player starts 5 behind the car. Entering is what gives the pickup its path, so the
        // car stands until a test calls Enter, and the end of the ride is heard as "out".
        PlaceGround(R"(
            + Screen
              RideScreen
              EventSOListener Listen=levels/give_back
                CallEvent -> Screen:RideScreen.ShowControlls()
            + Player < characters/soldier/player at 0 0 -5
              ~ :PlayerEquipmentLoader
                SlotsConfig=[{SlotType=Main Source=ItemData OverrideItem=weapons/old_ticket/old_ticket}]
            + Level
              LevelManager Player=/Player
              GiveBack ToldEvent=levels/give_back
            + Ride < vehicles/pickup/ride
              - :MainCameraAction
              ~ :PlayerCarController Player=/Player
                EnterEvent -> Pickup:Transport_Pickup.SetPath(Way)
                EndEvent -> Witness.Hear(out)
        )");
        Step(0.2);
        At<PlayerHealth>("Player").SetHealth(100);
        At<LevelManager>("Level").LevelStart();
        return At<PlayerCarController>("Ride");
    }
    // Holds once a ride is over: the controls are back, the cutscene has ended, he is no longer a
    // child of the car, a weapon is selected, and he stands at ground level and not at the height
    // of the seat.
    void ExpectFreeBesideTheCar() {
        const Humanoid& player = At<Humanoid>("Player");
        EXPECT_TRUE(At<RideScreen>("Screen").HasControls);
        EXPECT_FALSE(player.IsInCutScene());
        EXPECT_EQ(player.Obj().Parent(), nullptr);
        EXPECT_TRUE(player.EquipController->SelectedWeapon());
        EXPECT_NEAR(player.Obj().Position().y, 0, 0.1f);
    }

    // ---- A rider for the motorcycle
    Transport_Motorcycle& PlaceMotorcycle() {
        // The rider begins 3 to the side and 3 behind, with the mount as his target, so he has to
        // walk there first. Tests therefore wait for IsDriving before they count time.
        PlaceGround(R"(
            + Motorcycle < vehicles/motorcycle/motorcycle
              ~ :Transport_Motorcycle Path=/Way
                DriverExitEvent -> Witness.Hear(off)
            + Rider < characters/watchman/watchman at -3 0 -3
              ~ :Humanoid ID=Bot
              ~ :SimpleBot TargetPoint=Motorcycle/Mount
        )");
        return At<Transport_Motorcycle>("Motorcycle");
    }
};

TEST_F(TransportsTest, ThePlayerRidesAlongAndStandsBesideTheCarAfterwards) {
    PlayerCarController& ride = PlaceRide();
    const Humanoid& player = At<Humanoid>("Player");
    const auto& engine = At<AudioSource>("Ride/Pickup/Engine");
    // Getting out before he got in must change nothing.
    ride.Exit();
    EXPECT_FALSE(player.IsInCutScene()) << "who isn't in can't get out";
    EXPECT_FALSE(engine.IsPlaying());
    ride.Enter();
    Step(2);
    EXPECT_TRUE(engine.IsPlaying());
    EXPECT_FALSE(At<RideScreen>("Screen").HasControls);
    EXPECT_LT(Length(player.Obj().Position() - ride.Car->SitPositions[0]->Position()), 0.01f);
    // A second Enter during the ride must not put the car back to the start of its way, so its z
    // may not shrink.
    float before = ride.Car->Obj().Position().z;
    ride.Enter();
    Frame(1 / 60.f);
    EXPECT_GE(ride.Car->Obj().Position().z, before) << "it doesn't begin again";
    EXPECT_TRUE(StepUntil([&] { return Heard() == "out"; }, 20));
    ExpectFreeBesideTheCar();
    // Measured in the car's own space, because the way bends and the car may have turned by the
    // time it stops.
    Vec3 aside = InversePoint(ride.Car->Obj().World(), player.Obj().Position());
    EXPECT_LT(aside.x, -0.95f) << "not in its door";
    EXPECT_FALSE(engine.IsPlaying()) << "a parked car is silent";
}

// The bar stands at z = 10 and the car is followed until it is past 14. Each beam then has to lie
// beyond 10.5, pushed ahead by the car and not left hanging or driven through.
TEST_F(TransportsTest, TheRideSweepsAllBeamsOfABarAside) {
    PlayerCarController& ride = PlaceRide();
    Place("+ Bar < props/toll_bar/toll_bar at 0 0 10");
    ride.Enter();
    EXPECT_TRUE(StepUntil([&] { return ride.Car->Obj().Position().z > 14; }, 10));
    for (const char* beam : {"LowLeft", "LowRight", "HighLeft", "HighRight"})
        EXPECT_GT(At<Rigidbody>(std::string("Bar/Broken/") + beam).Obj().Position().z, 10.5f) << beam;
}

TEST_F(TransportsTest, AnEmptyGunIsInHisHandsAfterTheRide) {
    PlayerCarController& ride = PlaceRide();
    HumanoidWeaponsController& weapons = *At<Humanoid>("Player").WeaponController;
    // Neither the magazine nor the reserve holds a bullet. ExpectFreeBesideTheCar still wants a
    // selected weapon, so lack of ammunition must not leave his hands empty.
    weapons.Context.Reloadable->Bullets = 0;
    weapons.RegisterAmmoEntry(weapons.Context.Weapon, std::make_shared<AmmoEntry>());
    ride.Enter();
    EXPECT_TRUE(StepUntil([&] { return Heard() == "out"; }, 20));
    ExpectFreeBesideTheCar();
}

TEST_F(TransportsTest, ARideThatIsSwitchedOffWhileHeGetsOutLetsHimGo) {
    PlayerCarController& ride = PlaceRide();
    ride.Enter();
    Step(1);
    ride.Exit();
    Step(1);
    // The component is switched off a second after Exit. Whatever it still had to give back has to
    // be given back then, as it gets no more updates of its own.
    ride.SetEnabled(false);
    Step(1);
    ExpectFreeBesideTheCar();
}

// The driver dies on the way while the gunner lives on. The car has to come to rest between z = 5
// and 35, so it had set out but didn't simply reach the end at 40, and it may not creep on
// afterwards.
TEST_F(TransportsTest, ThePickupStopsOnceItsDriverIsShot) {
    PlaceGround(R"(
        + TollPickup < vehicles/pickup/toll_pickup
          ~ Pickup
            ~ :Transport_Pickup StartPath=/Way
    )");
    auto pickup = World::FindObject("TollPickup")->GetComponentInChildren<Transport_Pickup>();
    auto driver = pickup->Obj().GetComponentInChildren<BotHealth>();
    auto gunner = pickup->Obj().GetComponentInChildren<SimpleBot>();
    Step(2.5);
    driver->OnDamage({.Type = DamageTypes::RifleHard, .Value = 500});
    Step(3);
    Vec3 stopped = pickup->Obj().Position();
    EXPECT_GT(stopped.z, 5);
    EXPECT_LT(stopped.z, 35);
    Step(1);
    // Compared exactly: even a slow roll during this second fails.
    EXPECT_EQ(pickup->Obj().Position(), stopped);
    EXPECT_LT(Length(gunner->Obj().Position() - stopped), 2.5f) << "he rode along";
    auto goal = World::FindObject("TollPickup")->GetComponent<ICondition>();
    // The goal isn't reached while the gunner lives, although the driver is dead and the car
    // stands.
    EXPECT_FALSE(goal->IsComplete());
    gunner->ForceKill();
    EXPECT_TRUE(goal->IsComplete()) << "nobody has to shoot an empty car";
}

TEST_F(TransportsTest, AWheelBesideTheRoadStaysOnItsAxle) {
    // The ground reaches from -100 to 100, so a car at x = 100 stands on its very edge, with the
    // wheels of one side beyond it. They must keep the height of their radius and not drop into
    // the void.
    PlaceGround("+ Pickup < vehicles/pickup/pickup at 100 0 0");
    Step(0.2);
    for (const Transport_Pickup::Wheel& wheel : At<Transport_Pickup>("Pickup").Wheels)
        EXPECT_NEAR(wheel.Visual->Position().y, wheel.Radius, 0.05f) << wheel.Visual->Name;
}

TEST_F(TransportsTest, APickupThatBlowsUpSparesOnlyItself) {
    PlaceGround(R"(
        + Pickup < vehicles/pickup/pickup
          ~ :Transport_Pickup Health=100
        + Near < characters/watchman/watchman at 3 0 0
        + Far < characters/watchman/watchman at 8 0 0
    )");
    Transport_Pickup& pickup = At<Transport_Pickup>("Pickup");
    Step(0.2);
    // Of 100 health 99 are taken and 1 is left, so the car still stands. The next 0.5 leaves 0.5,
    // which already counts as destroyed, and from then on damage is rejected.
    pickup.OnDamage({.Value = 99});
    EXPECT_FALSE(pickup.IsComplete());
    EXPECT_EQ(pickup.OnDamage({.Value = 0.5f}), DamageResult::Applied) << "less than 1 is nothing";
    EXPECT_TRUE(pickup.IsComplete());
    EXPECT_EQ(pickup.OnDamage({.Value = 99}), DamageResult::Rejected);
    EXPECT_FALSE(At<SimpleBot>("Near").IsAlive());
    EXPECT_TRUE(At<SimpleBot>("Far").IsAlive());
    // A path would otherwise set the car going, so the wreck has to keep its walker switched off.
    pickup.SetPath(&At<Spline>("Way"));
    EXPECT_FALSE(pickup.Walker->EnabledSelf()) << "a wreck takes no orders";
}

TEST_F(TransportsTest, ARiderGetsOnRidesAndGetsOff) {
    Transport_Motorcycle& motorcycle = PlaceMotorcycle();
    const Humanoid& rider = At<Humanoid>("Rider");
    ASSERT_TRUE(StepUntil([&] { return motorcycle.IsDriving; }, 8));
    Step(3);
    EXPECT_LT(Length(rider.Obj().Position() - motorcycle.Obj().Position()), 0.1f) << "in the saddle";
    EXPECT_TRUE(StepUntil([&] { return Heard() == "off"; }, 20));
    EXPECT_FALSE(rider.IsInCutScene());
    // Only the distance along the ground counts here, as a height difference would also pass for
    // standing beside it.
    EXPECT_GT(Length(Flat(rider.Obj().Position() - motorcycle.Obj().Position())), 0.3f) << "beside it";
    Step(3);
    // An upward part of 0.98 allows a tilt of about 11 degrees.
    EXPECT_GT(motorcycle.Obj().Up().y, 0.98f) << "it stands";
    EXPECT_NEAR(motorcycle.Obj().Position().y, 0, 0.05f);
}

TEST_F(TransportsTest, ARiderInFlamesDies) {
    Transport_Motorcycle& motorcycle = PlaceMotorcycle();
    SimpleBot& rider = At<SimpleBot>("Rider");
    ASSERT_TRUE(StepUntil([&] { return motorcycle.IsDriving; }, 8));
    // He loses his parent when he begins to get off. Before he mounted he had none either, so
    // without the wait for IsDriving this would be true at once.
    ASSERT_TRUE(StepUntil([&] { return !rider.Obj().Parent(); }, 20));
    rider.Ignition->ForceBurn();  // he is getting off, and the next motion replaces that of his death
    EXPECT_TRUE(StepUntil([&] { return !rider.IsAlive(); }, 5));
}

TEST_F(TransportsTest, AShotRiderFallsWithTheSpeedThatHeHad) {
    Transport_Motorcycle& motorcycle = PlaceMotorcycle();
    Humanoid& rider = At<Humanoid>("Rider");
    ASSERT_TRUE(StepUntil([&] { return motorcycle.IsDriving; }, 8));
    Step(1.5);
    rider.Obj().GetComponent<SimpleBot>()->ForceKill();
    // Taken at the moment of death. Half a second later both the machine and his hips must be more
    // than 1 further along, so neither stops dead where he was shot.
    Vec3 fell = motorcycle.Obj().Position();
    Step(0.5);
    Vec3 hips = rider.Body->Hips->Position();
    EXPECT_GT(motorcycle.Obj().Position().z - fell.z, 1);
    EXPECT_GT(hips.z - fell.z, 1);
    Step(6);
    EXPECT_FALSE(motorcycle.IsDriving);
    // An upward part below 0.5 means that it leans over by more than 60 degrees.
    EXPECT_LT(motorcycle.Obj().Up().y, 0.5f) << "it lies on its side";
    EXPECT_EQ(Heard(), "") << "nobody got off";
}

}  // namespace
