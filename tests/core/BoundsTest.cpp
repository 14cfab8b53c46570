// Names and boxes below an object.
#include "game/core/components/Bounds.h"
#include "game/core/components/TransformExtensions.h"
#include "tests/Support.h"

namespace {

class BoundsTest : public GameTest {};

TEST_F(BoundsTest, ANameIsFoundInTheFirstBranchThatHasIt) {
    SceneObject& tree = Place("+ Bolt\n  + Left\n    + bolt\n    + Bolt\n  + Bolt");
    EXPECT_EQ(TransformExtensions::FindR(&tree, "Bolt"), World::FindObject("Bolt/Left/Bolt"));
    EXPECT_EQ(TransformExtensions::FindR(&tree, "BOLT", true), World::FindObject("Bolt/Left/bolt"));
    EXPECT_EQ(TransformExtensions::FindR(&tree, "Nut"), nullptr);
    EXPECT_EQ(TransformExtensions::FindR(&tree, ""), nullptr);
    EXPECT_EQ(TransformExtensions::FindR(nullptr, "Bolt"), nullptr);
}

TEST_F(BoundsTest, ABoxHoldsAllThatIsSeenAndThePivot) {
    SceneObject& group = Place(R"(
        + Group at 0 0 10 turn 90
          ManualBounds
          + Crate at 0 0 5
            MeshRenderer Model=kit/covers/crate
          + Hidden off at 0 50 0
            MeshRenderer Model=kit/covers/crate
    )");
    Bounds world = GOBoundsCalculator::Calculate(group);
    EXPECT_NEAR(world.Low.x, 0, 1e-4f);
    EXPECT_GT(world.High.x, 5.2f);
    EXPECT_LT(world.High.y, 3);
    auto& own = At<ManualBounds>("Group");
    own.Calculate();
    EXPECT_NEAR(own.Sizes.Middle().z, 5, 0.2f) << "in its own space, without the pivot";
    EXPECT_LT(own.Sizes.High.z - own.Sizes.Low.z, 3);

    Bounds soldier = GOBoundsCalculator::Calculate(Place("+ Man < characters/soldier/soldier at 3 0 0"));
    EXPECT_GT(soldier.High.y, 1.6f);
    EXPECT_LT(soldier.High.y, 2.3f);
    group.Child("Crate")->SetActive(false);
    own.Calculate();
    EXPECT_EQ(own.Sizes.High, Vec3{});
}

}  // namespace
