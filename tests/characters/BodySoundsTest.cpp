#include "game/characters/body/FootstepEmitter.h"

#include "engine/physics/Collider.h"
#include "tests/Support.h"

namespace {

class BodySoundsTest : public GameTest {};

TEST_F(BodySoundsTest, AStepIsHeardWhenAFootComesDown) {
    Place(R"(
        + Floor at 0 -0.5 0
          BoxCollider Size=[9 1 9]
        + Man
          FootstepEmitter Foots=[{CastPoint=Left} {CastPoint=Right}] StepEvent -> Witness.Hear(step)
          + Left at 0 0.1 0
            SphereCollider Radius=0.05
          + Right at 0 0.5 0
    )");
    SceneObject &left = *World::FindObject("Man/Left"), &right = *World::FindObject("Man/Right");
    Step(1);
    EXPECT_EQ(Heard(), "");  // he only stands there
    right.SetLocalPosition({0, 0.1f, 0});
    left.SetLocalPosition({0, 0.5f, 0});
    Step(0.1);
    left.SetLocalPosition({0, 0.1f, 0});  // right after the other foot: not heard
    Step(1);
    EXPECT_EQ(Heard(), "step");
}

}  // namespace
