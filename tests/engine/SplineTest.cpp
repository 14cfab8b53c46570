// Curves through the world and what moves along them.
#include "engine/math/Spline.h"

#include "tests/Support.h"

namespace {

using SplineTest = GameTest;

TEST_F(SplineTest, PlacesAreFoundByDistanceAndByNearness) {
    Place(R"(
        + Road at 0 0 10
          Spline Points=[[0 0 0] [10 0 0] [20 0 0] [20 0 10]]
    )");
    auto& road = At<Spline>("Road");
    EXPECT_EQ(road.At(0), (Vec3{0, 0, 10}));
    // A place beyond the end is held at the last point: (20, 0, 10) plus the road's own (0, 0,
    // 10).
    EXPECT_EQ(road.At(2), (Vec3{20, 0, 20}));
    EXPECT_NEAR(road.Tangent(0).x, 1, 1e-5);
    // Straight lines between the points would be 30 long; the curve swings out at the corner and
    // is a little longer.
    EXPECT_NEAR(road.Length(), 31, 1);
    float t = road.Move(0, 5);
    EXPECT_NEAR(road.At(t).x, 5, 0.1);
    EXPECT_EQ(road.Move(0.9f, 1000), 1);
    EXPECT_EQ(road.Move(0.1f, -1000), 0);
    EXPECT_NEAR(road.At(road.Nearest({7, 3, 0})).x, 7, 0.01);
    EXPECT_EQ(Place<Spline>().At(0.5f), Vec3{});  // a single place
}

// Guards stand on what drives there and back.
TEST_F(SplineTest, NothingJumpsWhereTheCurveTurnsBack) {
    auto& road = Place<Spline>();
    road.Points = {{}, {0, 0, 5}, {0, 0, -5}, {0, 0, 5}, {0, 0, -5}, {}};
    constexpr float kStep = 0.02f;
    // Fifty starts, each a fiftieth of a step further on, so that the steps meet the turning
    // points at different offsets.
    for (int i = 0; i < 50; ++i) {
        float t = road.Move(0, kStep * float(i) / 50);
        Vec3 last = road.At(t);
        for (int steps = 0; t < 1; ++steps) {
            t = road.Move(t, kStep);
            ASSERT_LT(Length(road.At(t) - last), 2 * kStep);
            // The way is about 5 + 10 + 10 + 10 + 5 = 40 long, or 2000 steps of 0.02. Twice that
            // means that Move has got stuck.
            ASSERT_LT(steps, 4000);
            last = road.At(t);
        }
    }
}

TEST_F(SplineTest, AWalkerArrivesOnceAndCanStartAgain) {
    Place(R"(
        + Road
          Spline Points=[[0 0 0] [0 0 10]]
        + Car
          SplineWalker Spline=Road Speed=5
            CompletedEvent -> Witness.Hear(there)
    )");
    auto& walker = At<SplineWalker>("Car");
    Step(1);
    EXPECT_NEAR(walker.Obj().Position().z, 5, 0.01);
    EXPECT_EQ(Heard(), "");
    // Ten metres at speed 5 take 2 s. By now 3 s have passed, and the arrival is still heard only
    // once.
    Step(2);
    EXPECT_EQ(Heard(), "there");
    walker.NormalizedT = 0;
    Step(2.1);
    EXPECT_EQ(Heard(), "there");
}

}  // namespace
