// Simpler forms of meshes look like the meshes.
#include "engine/render/gl/MeshDetail.h"
#include "tests/Support.h"

namespace {

// Eight by eight metres of ceiling in one-metre squares, with a hole of two by two in its middle.
MeshData Sheet(bool hasBack) {
    MeshData mesh;
    for (int z = 0; z <= 8; ++z)
        for (int x = 0; x <= 8; ++x) mesh.Vertices.push_back({{float(x), 0, float(z)}, {0, 1, 0}});
    for (uint32_t z = 0; z < 8; ++z)
        for (uint32_t x = 0; x < 8; ++x) {
            if (x / 2 == 1 && z / 2 == 1) continue;
            uint32_t a = z * 9 + x, b = a + 1, c = a + 10, d = a + 9;
            for (uint32_t i : {a, c, b, a, d, c}) mesh.Indices.push_back(i);
            if (hasBack)
                for (uint32_t i : {a, b, c, a, c, d}) mesh.Indices.push_back(i);
        }
    mesh.Measure();
    return mesh;
}

float AreaOf(const MeshData& mesh) {
    float twice = 0;
    auto at = [&](size_t i) { return mesh.Vertices[mesh.Indices[i]].Position; };
    for (size_t i = 0; i < mesh.Indices.size(); i += 3)
        twice += Length(Cross(at(i + 1) - at(i), at(i + 2) - at(i)));
    return twice / 2;
}

TEST(MeshDetailTest, SheetsKeepTheirBordersAndHoles) {
    for (bool hasBack : {false, true})
        for (bool onlyShape : {false, true}) {
            MeshData sheet = Sheet(hasBack);
            auto details = MakeDetails(sheet, onlyShape);
            ASSERT_FALSE(details.empty()) << "a flat sheet needs few triangles";
            for (const MeshDetail& detail : details)
                EXPECT_NEAR(AreaOf(*detail.Mesh), AreaOf(sheet), 32 * detail.Error + 0.01f)
                    << (hasBack ? "seen from both sides, " : "") << detail.Error;
        }
}

}  // namespace
