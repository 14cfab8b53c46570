/*
 * Builds one small mesh in code, on the first use, and gives it to each hole.
 */
#include "game/weapons/impacts/BulletHole.h"

DESCRIBE(BulletHole) {}

// The mesh that all holes share: two rings around a dark middle, none of them quite round.
static MeshRef MakeHole() {
    auto mesh = std::make_shared<MeshData>();
    constexpr int kCorners = 9;
    constexpr float kAbove = 0.12f;  // parts of its width: the dark middle lies deeper than the rim
    auto add = [&](float radius, float height, uint8_t shade) {
        for (int i = 0; i < kCorners; ++i) {
            float angle = float(i) * 360 / kCorners * kRadians;
            // The remainder runs from 0 to 3, so the factor lies between 0.39 and 0.72. A corner
            // has the same factor in each ring, which keeps the rings from crossing.
            float uneven = radius * (0.5f + 0.11f * float(i * 5 % 4 - 1));
            Vec3 at{uneven * std::cos(angle), uneven * std::sin(angle), height};
            mesh->Vertices.push_back(
                {.Position = at, .Normal = {0, 0, 1}, .Colour = {shade, shade, shade, 255}});
        }
    };
    add(1, 0.02f, 235);
    add(0.55f, kAbove, 255);
    // Nearly on top of the ring before it, so that the shade drops sharply from the bright rim to
    // the dark middle.
    add(0.5f, kAbove, 28);
    mesh->Vertices.push_back({.Position = {0, 0, 0.04f}, .Normal = {0, 0, 1}, .Colour = {12, 12, 12, 255}});
    // The centre comes after the 27 corners of the three rings, so its index is 27.
    auto middle = uint16_t(3 * kCorners);
    for (uint16_t i = 0; i < kCorners; ++i) {
        auto next = uint16_t((i + 1) % kCorners);
        for (int ring = 0; ring < 2; ++ring) {
            auto outer = uint16_t(ring * kCorners), inner = uint16_t(outer + kCorners);
            for (int corner : {outer + i, outer + next, inner + next, outer + i, inner + next, inner + i})
                mesh->Indices.push_back(uint16_t(corner));
        }
        for (int corner : {2 * kCorners + i, 2 * kCorners + next, int(middle)})
            mesh->Indices.push_back(uint16_t(corner));
    }
    mesh->Measure();
    return mesh;
}

void BulletHole::OnCreated() {
    // Shared by all holes: a change to this mesh would show in each of them.
    static const MeshRef hole = MakeHole();
    Mesh = hole;
    CastsShadow = false;
}
