// The helicopter: its way, its volleys and its fall.
#include "game/enemies/helicopter/Helicopter.h"
#include "game/enemies/helicopter/HelicopterMover.h"
#include "game/enemies/helicopter/HelicopterSmoke.h"
#include "game/enemies/helicopter/HelicopterWayPoint.h"
#include "tests/Support.h"

namespace {

class HelicopterTest : public GameTest {
protected:
    SceneObject& ground = Place(R"(
        + Ground at 0 -0.5 0
          BoxCollider Size=[200 1 200]
        + Friend at 12 1 -12
        + Way
          Spline Points=[[-30 8 0] [0 8 0] [30 8 0]]
          + East at 12 8 0 turn 90
            HelicopterWayPoint LookAt=this
          + West at -12 8 0 turn -90
            HelicopterWayPoint LookAt=this
        + Helicopter < vehicles/helicopter/helicopter at 0 8 0
          ~ :HelicopterMover Path=Way
        )");
    HelicopterMover& mover = At<HelicopterMover>("Helicopter");
    Helicopter& frame = At<Helicopter>("Helicopter/Frame");
};

TEST_F(HelicopterTest, ItFliesBothWaysAndTurnsAsEachPlaceSays) {
    for (const char* place : {"Way/East", "Way/West"}) {
        auto& point = At<HelicopterWayPoint>(place);
        mover.MoveTo(&point);
        Step(2);
        EXPECT_GT(Length(mover.MoveDirection), 0.9f);
        Step(12);
        EXPECT_LT(Length(mover.Obj().Position() - point.Obj().Position()), 0.5f);
        EXPECT_LT(Angle(mover.Obj().Forward(), point.Obj().Forward()), 4);
        EXPECT_EQ(mover.MoveDirection, Vec3{}) << "it has arrived";
    }
}

TEST_F(HelicopterTest, AtAnyFrameRateItComesAsSoon) {
    auto& point = At<HelicopterWayPoint>("Way/East");
    for (float rate : {20.f, 144.f}) {
        mover.Obj().SetPosition({0, 8, 0});
        mover.MoveTo(&point);
        double start = Time::Now;
        while (Length(mover.Obj().Position() - point.Obj().Position()) > 1 && Time::Now < start + 20)
            Frame(1 / rate);
        EXPECT_NEAR(Time::Now - start, 2.2, 0.2) << rate << " frames a second";
    }
}

TEST_F(HelicopterTest, TheGunOnTheTargetsSideFiresInVolleysUntilItIsStopped) {
    mover.MoveTo(&At<HelicopterWayPoint>("Way/East"));
    Step(12);
    int shots = 0, throughItself = 0;
    mover.Rifle2->ShootEvent.Add(&mover, [&] { ++shots; });
    mover.Rifle1->ShootEvent.Add(&mover, [&] { ++throughItself; });
    mover.ShootTo(World::FindObject("Friend"));
    Step(mover.ShootDuration - 0.1);
    EXPECT_GT(shots, 10);
    Step(0.2);
    int volley = shots;
    Step(mover.DelayDuration - 0.3);
    EXPECT_EQ(shots, volley);
    Step(0.5);
    EXPECT_GT(shots, volley);
    mover.StopAll();
    volley = shots;
    Step(mover.ShootDuration + mover.DelayDuration);
    EXPECT_EQ(shots, volley);
    EXPECT_EQ(throughItself, 0);
}

TEST_F(HelicopterTest, ItFiresAsSoonAsItsFightBegins) {
    Place(R"(
        + Flight < vehicles/helicopter/flight at 0 0 10
          ~ Volley
            ~ :SimpleEventRelay
              onInvoke -> Helicopter:HelicopterMover.ShootTo(/Friend)
        )");
    Step(12);
    World::FindObject("Flight/Sides")->SetActive(true);
    Step(0.1);
    EXPECT_TRUE(At<HelicopterMover>("Flight/Helicopter").IsTargeting());
}

TEST_F(HelicopterTest, OneStrongBlastBringsItDownAndItBurnsBeforeItCounts) {
    World::Destroy(*frame.Renderers.back());  // it has lost a part before
    mover.MoveTo(&At<HelicopterWayPoint>("Way/East"));
    mover.ShootTo(World::FindObject("Friend"));
    Step(1);
    EXPECT_EQ(frame.OnDamage({.Type = DamageTypes::Explosion, .Value = 100}), DamageResult::Rejected);
    EXPECT_EQ(frame.OnDamage({.Type = DamageTypes::Heavy, .Value = 5000}), DamageResult::Rejected);
    EXPECT_EQ(frame.OnDamage({.Type = DamageTypes::Explosion, .Value = 101}), DamageResult::Applied);
    EXPECT_EQ(frame.OnDamage({.Type = DamageTypes::Explosion, .Value = 101}), DamageResult::Rejected);
    Step(frame.BurningTime - 0.5);
    EXPECT_FALSE(frame.IsComplete());
    EXPECT_FALSE(mover.Rifle1->ActionActive());
    EXPECT_EQ(frame.Tail->Obj().Parent(), nullptr);
    EXPECT_LT(frame.Obj().Position().y, 2);
    EXPECT_LT(frame.Tail->Obj().Position().y, 2);
    EXPECT_TRUE(At<HelicopterSmoke>("Helicopter/Frame").Smoke->IsPlaying());
    Step(1);
    EXPECT_TRUE(frame.IsComplete());
    Vec3 wreck = frame.Obj().Position();
    mover.MoveTo(&At<HelicopterWayPoint>("Way/West"));
    mover.ShootTo(World::FindObject("Friend"));
    Step(3);
    EXPECT_LT(Length(frame.Obj().Position() - wreck), 0.1f) << "it takes no more orders";
    EXPECT_FALSE(mover.Rifle1->ActionActive());
}

}  // namespace
