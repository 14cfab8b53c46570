#include "engine/ui/pictures/Fill.h"

namespace eng {

void CutMesh(UiMesh& mesh, Vec2 origin, Vec2 normal) {
    using Vertex = UiMesh::Vertex;
    static std::vector<Vertex> out;
    out.clear();
    for (size_t quad = 0; quad < mesh.Vertices.size(); quad += 4) {
        const Vertex* corners = &mesh.Vertices[quad];
        Vertex cut[8];
        size_t count = 0;
        auto side = [&](const Vertex& v) {
            return (v.At.x - origin.x) * normal.x + (v.At.y - origin.y) * normal.y;
        };
        for (size_t i = 0; i < 4; ++i) {
            const Vertex &a = corners[i], &b = corners[(i + 1) % 4];
            float sideA = side(a), sideB = side(b);
            if (sideA >= 0) cut[count++] = a;
            if ((sideA > 0 && sideB < 0) || (sideA < 0 && sideB > 0)) {
                float t = sideA / (sideA - sideB);
                cut[count++] = {a.At + (b.At - a.At) * t, a.Uv + (b.Uv - a.Uv) * t, a.Colour, a.Page};
            }
        }
        for (size_t i = 1; i + 1 < count; i += 2)  // a fan of quads; the last one may be a triangle
            out.insert(out.end(), {cut[0], cut[i], cut[i + 1], cut[std::min(i + 2, count - 1)]});
    }
    mesh.Vertices.swap(out);
}

void CutSector(UiMesh& mesh, Vec2 centre, float start, float part, bool counterClockwise) {
    float turn = counterClockwise ? -1.0f : 1.0f;
    auto along = [&](float degrees) {  // the direction at this angle, clockwise from the top
        float radians = degrees * kRadians;
        return Vec2{std::sin(radians), std::cos(radians)};
    };
    auto inside = [&](Vec2 d, float sign) {
        return Vec2{d.y, -d.x} * sign;
    };  // to the right of d, or to its left
    Vec2 first = inside(along(start), turn), last = inside(along(start + turn * part * 360), -turn);
    if (part <= 0.5f) {
        CutMesh(mesh, centre, first);
        CutMesh(mesh, centre, last);
        return;
    }
    UiMesh rest = mesh;  // the half after the start, then what lies beyond it
    CutMesh(mesh, centre, first);
    CutMesh(rest, centre, first * -1);
    CutMesh(rest, centre, last);
    mesh.Vertices.insert(mesh.Vertices.end(), rest.Vertices.begin(), rest.Vertices.end());
}

}  // namespace eng
