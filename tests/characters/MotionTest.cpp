// How a soldier moves on a navigation mesh: orders, covers where he arrives, and the effect of fighting.
#include "engine/navigation/NavAgent.h"
#include "game/characters/Humanoid.h"
#include "game/characters/body/HumanoidBody.h"
#include "game/characters/combat/HumanoidCombatController.h"
#include "game/characters/combat/LookOutController.h"
#include "game/characters/cover/HumanoidCoverController.h"
#include "game/characters/cover/WayPoint.h"
#include "game/characters/equip/HumanoidEquipController.h"
#include "game/characters/ik/HumanoidIK.h"
#include "game/characters/motion/HumanoidMotionNav.h"
#include "tests/Allocations.h"

namespace {

using MotionState = HumanoidMotion::MotionState;

// How far a foot glides while it stands on the ground.
struct Glide {
    SceneObject &Ankle, &Toes;
    float Longest = 0;
    std::optional<Vec3> Stands = std::nullopt;

    void Look() {
        Vec3 toes = Toes.Position();
        if (toes.y > 0.05f) Stands.reset();
        else if (!Stands) Stands = toes;
        else Longest = std::max(Longest, Length(Flat(toes - *Stands)));
    }
};

class MotionTest : public GameTest {
protected:
    MotionTest() {
        Frames(2);
        soldier.EquipController->ForceSelectWeapon(0);
        soldier.Body->IKController->LookAtPoint->SetPosition({0, 1.4f, 40});
        Frames(2);
        Heard();
    }
    void Frames(int count) {
        while (count--) Frame(1 / 60.f);
    }
    template <class F>
    float Until(F condition, float seconds = 15) {  // how long it took
        int frames = 0;
        for (; !condition() && frames < int(seconds * 60); ++frames) Frames(1);
        EXPECT_TRUE(condition());
        return float(frames) / 60;
    }
    SceneObject& Part(std::string_view name) { return *soldier.Obj().FindBelow(name); }
    Ref<WayPoint> Point(std::string_view name) { return &At<WayPoint>(name); }
    void HoldFire(bool fire) {
        soldier.Input->SetLookOut(fire);
        soldier.Input->Shooting = fire;
    }
    int Bullets() { return weapons.Context.Reloadable->Bullets; }
    SceneObject& PlaceAll() {
        return Place(R"(
            + Floor at 0 -0.5 15
              BoxCollider Size=[30 1 50]
            + Mesh
              NavMeshSource
            + Standing at 0 0 12
              WayPoint
                IncomingEvent -> Witness.Hear(incoming)
                EnterEvent -> Witness.Hear(arrived)
                ExitEvent -> Witness.Hear(left)
              + Cover turn 90
                Shelter Type=Stay Direction=Left
                  ShootActionEvent -> Witness.Hear(shoot)
            + Crouching at 6 0 12
              WayPoint
              + Cover
                Shelter Type=Sit Direction=Right
            + Open at -6 0 12
              WayPoint
              + Cover
                Shelter Type=Empty
            + Passed at 0 0 6
              WayPoint Type=Transitional
                EnterEvent -> Soldier.GoTo(Standing)
            + Far at 0 0 38
              WayPoint
            + Island at 100 0 0
              WayPoint
            + Soldier < characters/soldier/soldier
              + Rifle < weapons/old_ticket/old_ticket
              ~ :Inventory Slots=[{Item=Rifle CarryType=Back AttachPoint=Back1}]
              ~ :HumanoidMotionNav
                DestinationEvent -> /Witness.Hear(there)
                CancelEvent -> /Witness.Hear(cancelled)
                TeleportEvent -> /Witness.Hear(put)
        )");
    }

    SceneObject& scene = PlaceAll();
    Humanoid& soldier = At<Humanoid>("Soldier");
    HumanoidMotion& motion = *soldier.Motion;
    HumanoidCoverController& cover = *soldier.Cover();
    HumanoidWeaponsController& weapons = *soldier.WeaponController;
};

// The pose comes before he stands still, and the turn into cover takes a quarter of a second or more.
TEST_F(MotionTest, RunsIntoCover) {
    soldier.GoTo(Point("Standing"));
    EXPECT_EQ(Heard(), "incoming");
    Until([&] { return soldier.GetAnimator().GetInteger("CoverPose") == 2; });
    EXPECT_TRUE(motion.IsMoving());
    EXPECT_LT(Length(soldier.Obj().Position() - Vec3{0, 0, 12}), 1.6f);
    Until([&] { return motion.State == MotionState::Destination; });
    EXPECT_EQ(Heard(), "there");
    EXPECT_FALSE(cover.InCover());
    EXPECT_GE(Until([&] { return cover.InCover(); }), 0.24f);
    EXPECT_EQ(Heard(), "arrived");
    EXPECT_LT(Length(soldier.Obj().Position() - Vec3{0, 0, 12}), 0.06f);
    EXPECT_LT(Angle(soldier.Obj().Forward(), {1, 0, 0}), 0.1f);
}

// Wherever he comes from, a foot that stands on the ground doesn't slide.
TEST_F(MotionTest, HisLastStepsLeadIntoTheCover) {
    struct {
        const char* point;
        Vec3 from;
    } cases[] = {{"Standing", {0, 0, 2}},  {"Standing", {-9, 0, 12}}, {"Standing", {0, 0, 22}},
                 {"Crouching", {6, 0, 2}}, {"Crouching", {-3, 0, 9}}, {"Crouching", {12, 0, 12}},
                 {"Open", {-6, 0, 2}}};
    for (auto& [point, from] : cases) {
        cover.LeaveCoverImmediately();
        At<NavAgent>("Soldier").Warp(from);
        Frames(30);
        soldier.GoTo(Point(point));
        Ref<Shelter> shelter = Point(point)->ChildShelter;
        Until([&] { return cover.CurrentCover == shelter; });
        Glide left{Part("foot_l"), Part("toe_l")}, right{Part("foot_r"), Part("toe_r")};
        for (int i = 0; i < 90; ++i) {
            Frames(1);
            left.Look();
            right.Look();
        }
        EXPECT_TRUE(cover.InCover());
        EXPECT_LT(std::max(left.Longest, right.Longest), 0.08f) << point << from.x << " " << from.z;
    }
}

TEST_F(MotionTest, WhoIsPutBehindACoverIsSeenInItsPoseAtOnce) {
    soldier.GoTeleport(Point("Crouching"));
    Frames(2);
    EXPECT_LT(Part("hips").Position().y, 0.6f);
}

TEST_F(MotionTest, RunsOnWhereHeOnlyPasses) {
    soldier.GoTo(Point("Passed"));
    Until([&] { return soldier.Obj().Position().z > 4; });
    float slowest = 9;
    while (soldier.Obj().Position().z < 9) {
        Frames(1);
        slowest = std::min(slowest, Length(At<NavAgent>("Soldier").Velocity()));
        EXPECT_EQ(soldier.GetAnimator().GetInteger("CoverPose"), -1) << "too far from his cover";
        EXPECT_TRUE(soldier.GetAnimator().GetBool("IsMove"));
    }
    EXPECT_GT(slowest, 3);
    EXPECT_EQ(Heard(), "cancelled incoming");
    Until([&] { return cover.InCover(); });
}

TEST_F(MotionTest, FollowsACoverThatMoves) {
    SceneObject& crate = Point("Crouching")->Obj();
    soldier.GoTo(Point("Crouching"));
    Until([&] {
        crate.SetPosition(crate.Position() + Vec3{0.0135f, 0, 0});  // 0.8 m/s, away from him
        return motion.State == MotionState::Destination;
    });
    EXPECT_LT(Length(soldier.Obj().Position() - crate.Position()), 0.4f);
    EXPECT_LT(Time::Now, 6) << "he catches up with it";
    Heard();
}

TEST_F(MotionTest, RunsOnToWhereABrokenCoverStood) {
    soldier.GoTo(Point("Crouching"));
    Frames(60);
    World::Destroy(Point("Crouching")->Obj());
    Until([&] { return motion.State == MotionState::Destination; });
    EXPECT_LT(Length(soldier.Obj().Position() - Vec3{6, 0, 12}), 0.2f);
}

TEST_F(MotionTest, StaysWhereHeIs) {
    soldier.GoTeleport(Point("Standing"));
    EXPECT_EQ(Heard(), "put arrived") << "at once, without the event of a way";
    EXPECT_TRUE(cover.InCover());
    soldier.GoTo(Point("Standing"));
    Frames(30);
    EXPECT_EQ(Heard(), "incoming there arrived") << "he never left it";
    EXPECT_TRUE(cover.InCover());
    soldier.GoTo(Point("Crouching"));
    EXPECT_EQ(Heard(), "left");
    EXPECT_EQ(motion.State, MotionState::Preparing) << "he comes out of his cover first";
    Until([&] { return cover.InCover(); });
    EXPECT_EQ(cover.CurrentCover, Point("Crouching")->ChildShelter);
}

TEST_F(MotionTest, GivesUpWhereNoWayLeads) {
    soldier.GoTo(Point("Island"));
    Frames(5);
    EXPECT_EQ(motion.State, MotionState::Idle);
    EXPECT_EQ(Heard(), "cancelled");
    motion.MoveToPoint(Ref<WayPoint>());
    EXPECT_NE(Logged().find("WayPoint is null"), std::string::npos);
    EXPECT_EQ(motion.State, MotionState::Idle);
}

TEST_F(MotionTest, FromBesideTheFloorHeComesAllTheWay) {
    Place("+ Near at -13.5 0 12\n  WayPoint");
    At<NavAgent>("Soldier").Warp({-16, 0, 12});
    soldier.GoTo(Point("Near"));
    Until([&] { return motion.State == MotionState::Destination; });
    EXPECT_LT(Length(soldier.Obj().Position() - Vec3{-13.5f, 0, 12}), 0.2f);
}

// The navigation mesh leads up to the low platform that the gun stands on.
TEST_F(MotionTest, StandsOnTheGroundBesideLowThings) {
    World::Destroy(*World::FindObject("Mesh"));
    Place("+ Nest < weapons/mounted_gun/mounted_gun at 6 0 5");
    Place("+ Mesh\n  NavMeshSource Cell=0.2");
    Frames(2);
    soldier.GoTo(Point("Nest/Place"));
    Until([&] { return cover.InCover(); });
    Frames(10);
    EXPECT_NEAR(soldier.Obj().Position().y, 0, 0.01f);

    soldier.GoTo(Point("Standing"));
    Until([&] { return cover.InCover() && motion.State == MotionState::Destination; });
    soldier.GoTo(Point("Nest/Place"));
    Until([&] { return motion.State == MotionState::Destination; });
    motion.Disable();  // a scene takes him over at once, and places him itself
    Vec3 place = soldier.Obj().Position();
    Frames(30);
    EXPECT_EQ(soldier.Obj().Position(), place);
}

// He crosses a gap in the floor by its link; an order or a scene that stops him there ends the crossing.
TEST_F(MotionTest, CrossesLinks) {
    Place(R"(
        + Other at 0 -0.5 56
          BoxCollider Size=[10 1 20]
        + Link at 0 0 39
          NavLink End=[0 0 8]
        + Beyond at 0 0 52
          WayPoint
        + Before at 0 0 34
          WayPoint
    )");
    for (const char* name : {"Mesh"}) World::Destroy(*World::FindObject(name));
    Frames(1);
    Place("+ Mesh\n  NavMeshSource");
    Frames(2);
    auto& agent = At<NavAgent>("Soldier");
    agent.Warp({0, 0, 36});
    soldier.GoTo(Point("Beyond"));
    Until([&] { return agent.IsOnLink(); });
    Until([&] { return !agent.IsOnLink(); }, 3);
    Until([&] { return motion.State == MotionState::Destination; });
    EXPECT_LT(Length(soldier.Obj().Position() - Vec3{0, 0, 52}), 0.1f);

    for (bool isPut : {false, true}) {  // another order comes in the middle of it
        agent.Warp({0, 0, 36});
        soldier.GoTo(Point("Beyond"));
        Until([&] { return agent.IsOnLink(); });
        Frames(10);
        if (isPut) soldier.GoTeleport(Point("Before"));
        else soldier.GoTo(Point("Before"));
        Frames(60 * 8);
        EXPECT_LT(Length(soldier.Obj().Position() - Vec3{0, 0, 34}), 0.1f) << isPut;
    }

    agent.Warp({0, 0, 36});
    soldier.GoTo(Point("Beyond"));
    Until([&] { return agent.IsOnLink(); });
    Frames(10);
    motion.BeginManualControl();
    EXPECT_NE(Logged().find("Линк прерван"), std::string::npos);
    Vec3 place = soldier.Obj().Position();
    Frames(30);
    EXPECT_EQ(soldier.Obj().Position(), place);
}

// ---- Fighting
TEST_F(MotionTest, PeeksAimsAndFires) {
    soldier.GoTo(Point("Standing"));
    HoldFire(true);
    Until([&] { return cover.InCover(); });
    EXPECT_EQ(Bullets(), 30) << "nobody fires while he runs";
    HumanoidIK& ik = *soldier.Body->IKController;
    EXPECT_LT(ik.Aim->Weight, 0.9f);
    Until([&] { return ik.IsAimed(); }, 3);
    EXPECT_TRUE(soldier.CombatController->LookOut->IsLookOut);
    Frames(2);
    EXPECT_EQ(Bullets(), 29) << "the first shot comes as soon as the combat has seen the aim";
    Frames(60);
    HoldFire(false);
    Frames(1);
    int left = Bullets();
    EXPECT_LT(left, 26);
    Until([&] { return !soldier.CombatController->LookOut->IsTransition; }, 2);
    EXPECT_EQ(Bullets(), left);
}

TEST_F(MotionTest, SomeCoversTakeTheFireControl) {
    Point("Standing")->ChildShelter->ConsumeShootAction = true;
    soldier.GoTeleport(Point("Standing"));
    Heard();
    HoldFire(true);
    Frames(120);
    EXPECT_EQ(Heard().substr(0, 11), "shoot shoot");
    EXPECT_EQ(Bullets(), 30);
}

TEST_F(MotionTest, LooksOutInTheOpen) {
    soldier.GoTeleport(Point("Open"));
    Frames(60);
    EXPECT_TRUE(soldier.CombatController->LookOut->ActionInput) << "without being asked";
    EXPECT_TRUE(soldier.Body->IKController->IsAimed());
}

TEST_F(MotionTest, FightsWhileWalkingWhenAllowed) {
    HoldFire(true);
    soldier.GoToWithMode(Point("Standing"), Humanoid::MoveModes::Walk, true);
    Frames(90);
    EXPECT_TRUE(motion.IsMoving());
    EXPECT_TRUE(soldier.CombatController->IsCombatReady);
    soldier.GoToWithMode(Point("Standing"), Humanoid::MoveModes::Crouch, true);
    Frames(30);
    EXPECT_FALSE(soldier.CombatController->IsCombatReady);
}

// A scene takes control of him on his way. Once it gives him back, he can peek and shoot again.
TEST_F(MotionTest, AScenePutsHimOffHisWay) {
    soldier.GoTeleport(Point("Crouching"));
    soldier.GoTo(Point("Standing"));
    Frames(5);
    soldier.PrepareToCutscene();
    EXPECT_EQ(motion.State, MotionState::Idle);
    soldier.CutsceneState.MovementCommandsAllowed = false;
    soldier.GoTo(Point("Standing"));
    EXPECT_FALSE(motion.InProcess());
    soldier.RestoreFromCutsceneWithWeapon();
    HoldFire(true);
    Frames(90);
    EXPECT_LT(Bullets(), 30);
}

// An order given during a reload waits until the reload ends, or cuts it short.
TEST_F(MotionTest, OrdersWaitForTheReload) {
    weapons.Context.Reloadable->Bullets = 3;
    soldier.Reload();
    soldier.GoTo(Point("Standing"));
    EXPECT_TRUE(soldier.WaitGoToAction());
    EXPECT_EQ(motion.State, MotionState::Idle);
    Until([&] { return motion.InProcess(); }, 4);
    EXPECT_EQ(Bullets(), 30);
    EXPECT_FALSE(soldier.WaitGoToAction());

    Until([&] { return cover.InCover(); });
    Frames(60);
    weapons.Context.Reloadable->Bullets = 3;
    soldier.Reload();
    soldier.GoToWaitReload = false;
    soldier.GoTo(Point("Crouching"));
    EXPECT_TRUE(motion.InProcess());
    EXPECT_EQ(Bullets(), 3);
}

// Frames allocate no memory, neither while he runs nor while he fights.
TEST_F(MotionTest, SteadyLifeTakesNoMemory) {
    Place("+ Impacts < effects/impacts/manager");
    weapons.Context.Weapon->SetIgnoreConsumption(true);
    auto taken = [&] { return MemoryTaken([&] { Frames(60); }); };
    soldier.GoTeleport(Point("Standing"));
    Frames(60);
    EXPECT_EQ(taken(), "") << "hidden";
    HoldFire(true);
    Frames(900);
    EXPECT_EQ(taken(), "") << "firing";
    HoldFire(false);
    soldier.GoTo(Point("Far"));
    Frames(60);
    EXPECT_TRUE(motion.IsMoving());
    EXPECT_EQ(taken(), "") << "running";
}

}  // namespace
