// Which target is aimed at.
#include "engine/physics/Physics.h"
#include "game/player/targets/SelectableAttackTarget.h"
#include "tests/Support.h"

namespace {

class AttackTargetTest : public GameTest {
protected:
    std::string Nearest(int tag = -1) {
        auto found = AttackTargets::TryGetNearest({}, nullptr, tag);
        return found ? found->Obj().Name : "none";
    }
};

TEST_F(AttackTargetTest, TheNearestCountsAndOfEqualOnesTheFirst) {
    Place(R"(
        + Player at 0 0 9
          AttackTarget Tag=0
        + A at 0 0 5
          AttackTarget Tag=1
        + B at 5 0 0
          AttackTarget Tag=1
    )");
    EXPECT_EQ(Nearest(), "A");
    EXPECT_EQ(Nearest(0), "Player");
    At<AttackTarget>("A").SetEnabled(false);
    At<AttackTarget>("A").SetEnabled(true);  // comes last now
    EXPECT_EQ(Nearest(), "B");
    At<AttackTarget>("B").DisableTarget();
    EXPECT_EQ(Nearest(), "A");
    At<AttackTarget>("Player").DisableTarget();
    EXPECT_EQ(AttackTargets::GetFirst(0)->Obj().Name, "Player");
}

TEST_F(AttackTargetTest, AMarkShowsWhileSomethingWouldHurtIt) {
    Place("+ A\n  SelectableAttackTarget ChangeMarkedEvent -> Witness.HearValue($)\n+ X\n+ Y");
    Heard();
    auto& target = At<SelectableAttackTarget>("A");
    SceneObject *x = World::FindObject("X"), *y = World::FindObject("Y");
    target.AddPotentialDamageSource(x);
    target.AddPotentialDamageSource(x);
    target.AddPotentialDamageSource(y);
    target.RemovePotentialDamageSource(x);
    EXPECT_EQ(Heard(), "true");
    target.RemovePotentialDamageSource(y);
    target.ClearPotentialDamageSources();
    EXPECT_EQ(Heard(), "false");
}

TEST_F(AttackTargetTest, HisEnemiesAimAtWhatHisCoverLeavesOfHim) {
    Place(R"(
        + Floor at 0 -0.5 0
          BoxCollider Size=[40 1 40]
        + Player < characters/soldier/player
          ~ :PlayerEquipmentLoader
            SlotsConfig=[]
          ~ :PlayerOutfitController
            Slots=[]
        + Enemy at 0 1.3 15
          AttackTarget Tag=1
        + Cover at 0 0 0.8
          BoxCollider Size=[2 1.6 0.4]
    )");
    const SceneObject& aim = At<AttackTarget>("Player").AimTransform();
    auto isCovered = [&] {
        Step(0.5);
        Vec3 from = World::FindObject("Enemy")->Position(), way = aim.Position() - from;
        auto hit = Physics::Ray(from, way, Length(way));
        return hit && hit->Object->Name == "Cover";
    };
    EXPECT_FALSE(isCovered());
    float chest = aim.Position().y;
    World::FindObject("Cover")->SetPosition({0, chest - 0.6f, 0.8f});
    EXPECT_FALSE(isCovered());
    EXPECT_GT(aim.Position().y, chest + 0.2f);
}

}  // namespace
