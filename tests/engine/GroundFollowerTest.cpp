// What keeps vehicles on uneven ground.
#include "engine/physics/GroundFollower.h"

#include "engine/math/Spline.h"
#include "engine/math/TriangleMesh.h"
#include "engine/physics/Physics.h"
#include "tests/Support.h"

namespace {

class GroundFollowerTest : public GameTest {
protected:
    // 80 cells of 0.5 make a square of 40 by 40 around the origin, so the ground ends at 20 on
    // each side.
    static constexpr int kSide = 80;
    static constexpr float kCell = 0.5f;

    // A plain function pointer, so the lambdas given to it can't capture anything.
    static void MakeGround(float (*height)(float x, float z)) {
        auto ground = std::make_shared<TriangleMesh>();
        for (int z = 0; z <= kSide; ++z)
            for (int x = 0; x <= kSide; ++x) {
                Vec3 point{float(x - kSide / 2) * kCell, 0, float(z - kSide / 2) * kCell};
                ground->Points.push_back({point.x, height(point.x, point.z), point.z});
            }
        for (int z = 0; z < kSide; ++z)
            for (int x = 0; x < kSide; ++x) {
                // A row has kSide + 1 = 81 points. For z = 1 and x = 2, a is 83 and b, its
                // neighbour in the next row, is 164. The corners run so that both triangles face
                // up.
                int a = z * (kSide + 1) + x, b = a + kSide + 1;
                ground->Corners.insert(ground->Corners.end(), {a, b, a + 1, a + 1, b, b + 1});
            }
        // The mesh is set while the object sleeps, so the collider already has it on waking.
        SceneObject& object = World::CreateAsleep("Ground");
        object.AddComponent<MeshCollider>()->Mesh = ground;
        object.Wake();
    }
    // A vehicle with a separate hull, like a tank, that drives from z = -12 to 12 at 6 m/s.
    GroundFollower& PlaceTank() {
        Place(R"(
            + Way
              Spline Points=[[0 0 -12] [0 0 12]]
            + Tank at 0 0 -12
              SplineWalker Spline=Way Speed=6
              GroundFollower Base=[2.8 4.2] Hull=Hull
              + Hull
                Rigidbody IsKinematic=true
                BoxCollider Center=[0 1 0] Size=[3 1 6]
        )");
        return At<GroundFollower>("Tank");
    }
};

TEST_F(GroundFollowerTest, AHullLiesOnASlopeWhileItsRootStaysUpright) {
    MakeGround([](float x, float z) { return z * 0.08f + x * 0.1f; });
    GroundFollower& tank = PlaceTank();
    // A single short frame: the first placement must not be smoothed.
    Frame(0.01f);
    EXPECT_NEAR(tank.Obj().Position().y, tank.Obj().Position().z * 0.08f, 0.01f) << "there at once";
    Step(2);
    Vec3 up = tank.Hull->Up(), slope = Normalized(Vec3{-0.1f, 1, -0.08f});
    EXPECT_LT(Angle(up, slope), 0.5f);
    EXPECT_NEAR(tank.Obj().Up().y, 1, 1e-4f);
    EXPECT_NEAR(tank.Hull->Forward().x, 0, 1e-3f) << "it heads where it drives";
}

TEST_F(GroundFollowerTest, HumpsStayBelowTheFloorAndDipsDontLetItFloat) {
    // Long waves of about 12.6 m with ripples of 4.5 m on top, close to the length of the base.
    auto hills = [](float x, float z) { return std::sin(z * 0.5f) * 0.5f + std::sin(z * 1.4f + x) * 0.08f; };
    MakeGround(hills);
    GroundFollower& tank = PlaceTank();
    float deepest = 0, highest = 0;
    // 230 frames take 3.8 seconds, just short of the 4 that the way lasts.
    for (int i = 0; i < 230; ++i) {
        Frame(1 / 60.f);
        float least = 9;
        // The corners and sides of the base: half of 2.8 and of 4.2.
        for (float x : {-1.4f, 1.4f})
            for (float z : {-2.1f, -1.f, 0.f, 1.f, 2.1f}) {
                Vec3 at = tank.Hull->World().Point({x, 0, z});
                float gap = at.y - hills(at.x, at.z);
                deepest = std::max(deepest, -gap);
                least = std::min(least, gap);
            }
        // The lowest point's gap in each frame, so a large value means that the whole hull hung in
        // the air.
        highest = std::max(highest, least);
    }
    EXPECT_LT(deepest, 0.2f);
    EXPECT_LT(highest, 0.2f) << "some part of it touches";
}

TEST_F(GroundFollowerTest, ItSeesOnlySceneryAndFindsItsPlaceAfterAJump) {
    MakeGround([](float, float z) { return z > 5 ? 1.f : 0.f; });
    Place(R"(
        + Crate at 1 0.5 -10
          Rigidbody IsKinematic=true
          BoxCollider
    )");
    // The first ray proves that the crate is there, with its top at 1. After half a second the
    // tank stands right over it, so a height of 0 shows that it was ignored.
    EXPECT_NEAR(Physics::Ray({1, 3, -10}, {0, -1, 0}, 5)->Point.y, 1, 1e-3f);
    EXPECT_NEAR(Physics::Ray({1, 3, -10}, {0, -1, 0}, 5, {.Bodies = false})->Point.y, 0, 1e-3f);
    GroundFollower& tank = PlaceTank();
    Step(0.5);
    EXPECT_NEAR(tank.Obj().Position().y, 0, 1e-3f);
    // Otherwise the walker would pull the tank back onto its way.
    At<SplineWalker>("Tank").SetEnabled(false);
    tank.Obj().SetPosition({0, 0.6f, 12});
    Frame(0.01f);
    EXPECT_NEAR(tank.Obj().Position().y, 1, 1e-3f);
    tank.Obj().SetPosition({0, 1, 60});
    Frame(0.01f);
    EXPECT_NEAR(tank.Obj().Position().y, 1, 1e-3f) << "no ground there: as high as it was";
}

}  // namespace
