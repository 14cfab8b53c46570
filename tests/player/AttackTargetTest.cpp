// Who is aimed at.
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

}  // namespace
