// Which faces are reported as flickering.
#include "game/dev/checks/FlickerCheck.h"
#include "tests/Support.h"

namespace {

MeshRef Box(Vec3 middle, Vec3 size, uint8_t grey) {
    auto mesh = std::make_shared<MeshData>();
    TriangleMesh box = BoxTriangles(size);
    for (Vec3 point : box.Points)
        mesh->Vertices.push_back({.Position = point + middle, .Colour = {grey, grey, grey, 255}});
    for (int corner : box.Corners) mesh->Indices.push_back(uint32_t(corner));
    return mesh;
}

TEST(FlickerTest, OnlyWhatIsSeenToChangeCounts) {
    MeshRef wall = Box({0, 1, 0}, {4, 2, 0.5f}, 200);
    struct {
        const char* What;
        std::vector<MeshRef> Others;
        float Area;
    } cases[] = {
        {"a dark board whose front lies in the wall's", {Box({0, 1, 0.2f}, {1, 1, 0.1f}, 60)}, 1},
        {"half of it beyond the wall's end", {Box({2, 1, 0.2f}, {1, 1, 0.1f}, 60)}, 0.5f},
        {"it has the wall's colour", {Box({0, 1, 0.2f}, {1, 1, 0.1f}, 195)}, 0},
        {"it stands out by three millimetres", {Box({0, 1, 0.203f}, {1, 1, 0.1f}, 60)}, 0},
        {"a crate hides the place",
         {Box({0, 1, 0.2f}, {1, 1, 0.1f}, 60), Box({0, 1, 0.5f}, {2, 1.5f, 0.8f}, 120)},
         0},
        {"back to back", {Box({0, 1, 0.5f}, {1, 1, 0.5f}, 60)}, 0},
        {"feet on the same ground", {Box({0, 1, 0}, {1, 2, 3}, 60)}, 1 * 0.5f},  // their tops
    };
    for (auto& [what, others, area] : cases) {
        std::vector<SeenMesh> apart{{wall, {}, "wall"}};
        std::vector<std::pair<MeshRef, Affine>> joined{{wall, {}}};
        for (const MeshRef& other : others) {
            apart.push_back({other, {}, ""});
            joined.push_back({other, {}});
        }
        float found = 0;
        for (const Flicker& flicker : FindFlicker(apart, FlickerBetween::Others)) found += flicker.Area;
        EXPECT_NEAR(found, area, 0.01f) << what;
        found = 0;
        for (const Flicker& flicker : FindFlicker({{Merge(joined), {}, ""}}, FlickerBetween::OwnFaces))
            found += flicker.Area;
        EXPECT_NEAR(found, area, 0.01f) << what << ", in one model";
    }
}

}  // namespace
