#include "game/weapons/grenades/GroundRing.h"

DESCRIBE(GroundRing) {
    FIELDS(Hole);
}

void GroundRing::OnCreated() {
    constexpr int kCorners = 48;
    constexpr float kAbove = 0.004f;  // a part of its width, so that the ground doesn't cover it
    auto mesh = std::make_shared<MeshData>();
    for (int i = 0; i < kCorners; ++i) {
        float angle = float(i) * 360 / kCorners * kRadians;
        for (float radius : {0.5f, 0.5f * Hole}) {
            Vec3 at{radius * std::sin(angle), kAbove, radius * std::cos(angle)};
            mesh->Vertices.push_back({.Position = at, .Normal = {0, 1, 0}});
        }
        int next = (i + 1) % kCorners;
        for (int corner : {2 * i, 2 * next, 2 * next + 1, 2 * i, 2 * next + 1, 2 * i + 1})
            mesh->Indices.push_back(uint16_t(corner));
    }
    mesh->Measure();
    Mesh = mesh;
    CastsShadow = false;
}
