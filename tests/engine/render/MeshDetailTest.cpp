// Simplified meshes look like the originals.
#include "engine/assets/Model.h"
#include "engine/content/Scenes.h"
#include "engine/core/threads/Worker.h"
#include "engine/render/gl/MeshDetail.h"
#include "tests/Support.h"

namespace {

// Eight by eight metres of ceiling in one-metre squares, with a hole of two by two in its middle.
MeshData Sheet(bool hasBack) {
    MeshData mesh;
    for (int z = 0; z <= 8; ++z)
        for (int x = 0; x <= 8; ++x) mesh.Vertices.push_back({{float(x), 0, float(z)}, {0, 1, 0}});
    // Rows have nine vertices, so the square at (x, z) starts at z * 9 + x, and its corner in the
    // next row is 9 further.
    for (uint32_t z = 0; z < 8; ++z)
        for (uint32_t x = 0; x < 8; ++x) {
            // Whole division picks squares 2 and 3 both ways, so the hole reaches from 2 to 4 m
            // and 60 of the 64 squares remain.
            if (x / 2 == 1 && z / 2 == 1) continue;
            uint32_t a = z * 9 + x, b = a + 1, c = a + 10, d = a + 9;
            // In this order the cross product of the edges points up, like the vertices' normals.
            // The back uses the same corners the other way round.
            for (uint32_t i : {a, c, b, a, d, c}) mesh.Indices.push_back(i);
            if (hasBack)
                for (uint32_t i : {a, b, c, a, c, d}) mesh.Indices.push_back(i);
        }
    mesh.Measure();
    return mesh;
}

// Adds up the triangles of one index list. The cross product of two edges is twice a triangle's
// area, hence the half at the end. A sheet with a back counts double.
float AreaOf(const MeshData& mesh, const MeshDetails& details, const std::vector<uint32_t>& indices) {
    float twice = 0;
    auto at = [&](size_t i) {
        // Simplifying may add vertices, and indices past the mesh's own mean those: with 81
        // vertices, index 83 is Added[2].
        size_t vertex = indices[i], own = mesh.Vertices.size();
        return (vertex < own ? mesh.Vertices[vertex] : details.Added[vertex - own]).Position;
    };
    for (size_t i = 0; i < indices.size(); i += 3)
        twice += Length(Cross(at(i + 1) - at(i), at(i + 2) - at(i)));
    return twice / 2;
}

TEST(MeshDetailTest, SheetsKeepTheirBordersAndHoles) {
    for (bool hasBack : {false, true}) {
        MeshData sheet = Sheet(hasBack);
        MeshDetails details = MakeDetails(sheet);
        float area = AreaOf(sheet, details, sheet.Indices);
        for (const auto* forms : {&details.Seen, &details.Shadow}) {
            ASSERT_FALSE(forms->empty()) << "a flat sheet needs few triangles";
            // The allowed difference grows with what the form admits as its error: at 0.1 it is
            // 3.21 square metres, out of 60 for a sheet without a back. A filled hole or a frayed
            // border shows up as area.
            for (const MeshDetail& form : *forms)
                EXPECT_NEAR(AreaOf(sheet, details, form.Indices), area, 32 * form.Error + 0.01f)
                    << (hasBack ? "seen from both sides, " : "") << form.Error;
        }
    }
}

// A closed bar, like those of a pylon.
MeshData Bar(float width, float length) {
    MeshData mesh;
    // The order of the loops makes a corner's index 4 for the far end in y, plus 2 for z, plus 1
    // for x. The sides below rely on it.
    for (float y : {0.f, length})
        for (float z : {0.f, width})
            for (float x : {0.f, width}) mesh.Vertices.push_back({{x, y, z}});
    // Each hex digit is a corner, and the shifts pick digits 1, 2, 3 and then 1, 3, 4 as two
    // triangles: 0x0132 gives 0 1 3 and 0 3 2, the end at y = 0.
    for (uint32_t side : {0x0132, 0x4675, 0x0451, 0x2376, 0x0264, 0x1573})  // four corners each
        for (int shift : {12, 8, 4, 12, 4, 0}) mesh.Indices.push_back(side >> shift & 7);
    return mesh;
}

TEST(MeshDetailTest, ThinBarsDontVanish) {
    constexpr float kWidth = 0.05f;
    auto bar = std::make_shared<MeshData>(Bar(kWidth, 3));
    std::vector<std::pair<MeshRef, Affine>> bars;
    for (int i = 0; i < 10; ++i) bars.emplace_back(bar, Affine::From({float(i), 0, 0}, {}, {1, 1, 1}));
    auto fence = Merge(bars);
    MeshDetails details = MakeDetails(*fence);
    float area = AreaOf(*fence, details, fence->Indices);
    // Forms whose error is above a bar's width may lose bars; up to that width, more than 60% of
    // the surface must remain.
    for (const MeshDetail& form : details.Seen)
        if (form.Error <= kWidth) {
            EXPECT_GT(AreaOf(*fence, details, form.Indices), area * 0.6f) << form.Error;
        }
}

class ComingMeshTest : public GameTest {};

TEST_F(ComingMeshTest, WhoComesLaterIsReadyBeforeHeIsSeen) {
    Model::PrepareMesh = MakeDetailsAhead;
    Scenes::Finish(Scenes::LoadAsync("1 Tutorial"));
    // An empty job, handed over after the loading. Waiting for it lets the worker finish the
    // details that were begun ahead.
    Worker::Do([] {}).wait();
    // Taken out before the model is loaded here, so the details found below can only come from the
    // scene's loading. It is also shared by all tests and must not stay set.
    Model::PrepareMesh = nullptr;
    auto guard = Model::Load("characters/tollman/tollman");
    ASSERT_TRUE(guard);
    for (const ModelMesh& mesh : guard->Meshes) EXPECT_TRUE(TakeDetails(mesh.Data));
}

}  // namespace
