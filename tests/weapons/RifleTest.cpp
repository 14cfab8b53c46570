// The path of one shot: from the trigger to the health of what is hit.
#include "game/core/events/GameEvents.h"
#include "game/weapons/targets/ShootTarget.h"
#include "tests/weapons/Range.h"

namespace {

// The rifle looks along z from height 1 and fires 600 rounds a minute, which is one in 0.1 s. No
// target is placed at first, so tests that merely count shots fire into the open; the others call
// PlaceTarget() or put up a wall.
class RifleTest : public RangeTest {
protected:
    RifleTest() {
        rifle = &Place(R"(
            + Rifle at 0 1 0
              Weapon_Rifle ShootPoint=Muzzle FireRate=600 DefaultAmmo=test/ammo
              + Muzzle
        )")
                     .GetComponent<Weapon_Rifle>()
                     .
                     operator*();
    }
    // The body box spans heights -0.3 to 1.3, so a level shot at height 1 strikes it. The head is
    // centred at 0.5 + 1 = 1.5 with a radius of 0.15 and lies clear above the box, so it takes an
    // aimed shot.
    void PlaceTarget() {
        Place(R"(
            + Target at 0 0.5 10
              BoxCollider Size=[1 1.6 0.1]
              ShootTarget Head=Head Health=100
                IHealthChangedEvent -> Witness.HearValue($)
              + Head at 0 1 0
                SphereCollider Radius=0.15
                Hitbox
        )");
    }
    // This collects every LineRenderer in the world, so nothing else with a line may be placed in
    // a test that uses it.
    std::vector<float> Tracers() {  // lengths of the tracers that fly or fade
        std::vector<float> found;
        for (auto& tracer : World::FindAll<LineRenderer>())
            found.push_back(Length(tracer->Points[1] - tracer->Points[0]));
        return found;
    }

    Weapon_Rifle* rifle;
};

TEST_F(RifleTest, EmptiesItsMagazineAtItsFireRate) {
    // One second takes 10 of the 30 rounds. The next 2.5 seconds would take 25, but the rifle
    // stops at the 20 it has left.
    Hold(*rifle, 1);
    EXPECT_EQ(rifle->Bullets, 20);
    Hold(*rifle, 2.5);
    EXPECT_EQ(rifle->Bullets, 0);
    // FillAmmo returns what it took: 12 fit, then 30 - 12 = 18 of the 99, and a negative amount
    // counts as none.
    EXPECT_EQ(rifle->FillAmmo(12), 12);
    EXPECT_EQ(rifle->FillAmmo(99), 18);
    EXPECT_EQ(rifle->FillAmmo(-3), 0);
    rifle->SetIgnoreConsumption(true);
    Hold(*rifle, 1);
    EXPECT_EQ(rifle->Bullets, 30);
}

TEST_F(RifleTest, FiresAsOftenAtAnyFrameRate) {
    // 560 a minute gives 56 shots in 6 seconds, one in 0.107 s, which is no whole number of frames
    // at these rates. Waiting for the next full frame each time would give about 40 shots at 20
    // frames a second.
    rifle->FireRate = 560;
    rifle->SetIgnoreConsumption(true);
    int shots = 0;
    rifle->ShootEvent.Add(rifle, [&] { ++shots; });
    rifle->ActionStart();
    for (int rate : {20, 37, 60, 144}) {
        shots = 0;
        for (int i = 0; i < 6 * rate; ++i) {
            Frame(1 / float(rate));
            rifle->ActionPress();
        }
        EXPECT_NEAR(shots, 56, 1) << rate << " frames a second";
    }
}

TEST_F(RifleTest, APressGivesAsManyShotsAtAnyFrameRate) {
    rifle->FireRate = 600;
    int shots = 0;
    rifle->ShootEvent.Add(rifle, [&] { ++shots; });
    for (int rate : {12, 20, 60, 144}) {
        shots = 0;
        // The pause makes the rifle ready again, so each round starts with a shot at once.
        Step(1);
        rifle->ActionStart();
        // Cutting to whole frames leaves between 0.91 and 0.95 s at each rate. That covers the
        // shots at 0, 0.1 and so on up to 0.9, ten in all, and stops short of the eleventh.
        for (int i = 0; i < int(0.95 * rate); ++i) {
            Frame(1 / float(rate));
            rifle->ActionPress();
        }
        rifle->ActionEnd(false);
        // Four rounds take 40 bullets, more than a magazine holds.
        rifle->Bullets = rifle->BulletMax;
        EXPECT_EQ(shots, 10) << rate << " frames a second";
    }
}

TEST_F(RifleTest, BurstsPauseOnMultiplesOfTheMagazine) {
    std::string shots;
    rifle->ShootEvent.Add(rifle, [&] { shots += Format("{0} ", std::lround(Time::Now * 100)); });
    rifle->SwitchFireMode(Weapon_Rifle::FireModeTypes::Burst);
    rifle->Bullets = 29;
    rifle->ActionStart();
    for (int i = 0; i < 80; ++i) {
        Frame(0.01f);
        rifle->ActionPress();
    }
    // Times are in hundredths of a second. Shots in a burst are 8 apart, and a pause of 23 comes
    // when the bullets left are a multiple of three. From 29, two shots lead to 27, three more to
    // 24, and the sixth begins a new burst.
    EXPECT_EQ(shots, "8 16 39 47 55 78 ");
}

TEST_F(RifleTest, ABulletHurtsWhatItStrikes) {
    PlaceTarget();
    std::string events;
    GameEvents::WeaponHitWithDamage.Add(rifle, [&](Ref<Weapon>, std::string owner) { events += owner; });
    GameEvents::WeaponHit.Add(rifle, [&](Ref<SurfaceMaterial>) { events += "+"; });
    rifle->OwnerID = "Player";
    rifle->CallOneShoot();
    float health = At<ShootTarget>("Target").Health;
    EXPECT_GE(health, 83.5f);
    EXPECT_LE(health, 86.5f);
    // The damage event comes before the hit event, and both come once per bullet.
    EXPECT_EQ(events, "Player+");

    rifle->SetAimTarget({0, 1.5f, 10});  // the head, below 20 degrees off the barrel
    rifle->CallOneShoot();
    EXPECT_TRUE(At<ShootTarget>("Target").IsComplete());
    EXPECT_EQ(events, "Player+Player+");
    rifle->CallOneShoot();  // it takes no more hits
    // A finished target still gets the plain hit event but no damage event.
    EXPECT_EQ(events, "Player+Player++");
    Heard();
}

TEST_F(RifleTest, ItAimsWithinTheMuzzlesReach) {
    struct {
        float Height;
        bool Limited, Hits;
    } cases[] = {{3, true, true}, {5, true, false}, {5, false, true}};  // at 10 m: 11 and 22 degrees
    for (auto& [height, limited, hits] : cases) {
        auto& wall = Place<SphereCollider>();
        wall.Obj().SetPosition({0, height, 10});
        int marks = 0;
        GameEvents::WeaponHit.Add(&wall, [&](Ref<SurfaceMaterial>) { ++marks; });
        rifle->UseMuzzleAimAngleLimit = limited;
        rifle->SetAimTarget({0, height, 10});
        rifle->CallOneShoot();
        EXPECT_EQ(marks, hits ? 1 : 0) << height << limited;
        World::Destroy(wall.Obj());
        Frame();
    }
}

TEST_F(RifleTest, NearlyAllShotsLieWithinTheSpread) {
    Place("+ Wall at 0 1 10\n  BoxCollider Size=[20 20 0.001]");
    // The spread is the width of the whole circle, so a shot within it ends less than 0.5 m from
    // the centre.
    rifle->Spread = 100;  // centimetres, at these 10 m
    int within = 0;
    for (int i = 0; i < 1000; ++i) {
        rifle->CallOneShoot();
        for (auto& line : World::FindAll<LineRenderer>())
            within += Length(line->Points[1] - Vec3{0, 1, 10}) < 0.5f;
        // Two long frames clear the tracer away, or the next round would count it again.
        Frame(0.2f);
        Frame(0.2f);
    }
    EXPECT_GT(within, 970);
}

TEST_F(RifleTest, ATracerRunsToTheHitAndSlowerInSlowMotion) {
    rifle->CallOneShoot();
    for (int i = 0; i < 20; ++i) Frame(1 / 60.f);
    EXPECT_EQ(Tracers().size(), 0u);

    rifle->CallOneShoot();
    Frame(0.5f);
    EXPECT_NEAR(Tracers().at(0), 101, 0.01f);  // a miss

    Step(1);
    Time::Scale = 0.25f;
    rifle->CallOneShoot();
    Frame(0.1f);
    // The tracer has run at 100 m a second for 1/60 s and then 0.1 s, about 11.7 m in all.
    EXPECT_NEAR(Tracers().at(0), 100 * (1 / 60.f + 0.1f), 0.01f);
    Time::Scale = 1;
}

}  // namespace
