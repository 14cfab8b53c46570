/*
 * Lays a band of light over an image by cutting the band out of a copy of the image's mesh, so the
 * light keeps the picture's outline. It is rebuilt when its settings or the vertices of the target
 * change.
 */
#include "engine/ui/pictures/Shine.h"

#include <cstring>

#include "engine/ui/pictures/Fill.h"

namespace eng {

DESCRIBE(Shine) {
    FIELDS(Target, Location, Width, Tilt, Colour);
}

bool Shine::Rebuild(Vec2 size, Vec2 pivot, float) {
    if (!Target && Obj().Parent()) Target = Obj().Parent()->GetComponentInParent<Image>();
    if (!Target) return false;
    const auto& image = Target->Mesh.Vertices;
    auto rect = Target->Obj().GetComponent<UiRect>();
    // The offset moves vertices from the target's pivot to this one, given a common lower left
    // corner: pivots 0.5 and 0 at width 100 give 50.
    Drawn now{Location, Width, Tilt, Colour, rect->Pivot * rect->Size() - pivot * size};
    bool isSameShape =
        image.size() == _shape.size() &&
        (image.empty() || std::memcmp(image.data(), _shape.data(), image.size() * sizeof image[0]) == 0);
    if (now == _drawn && isSameShape) return false;
    _drawn = now;
    _shape = image;

    Mesh.Vertices.clear();
    UiMesh shape;
    shape.Vertices = image;
    for (UiMesh::Vertex& vertex : shape.Vertices) vertex.At += now.Offset;
    shape.Measure();
    // Half the band's width. The minimum keeps AddHalf from dividing by zero.
    float angle = Tilt * kRadians, width = std::max(Width * shape.Bounds.Size().x, 0.01f) / 2;
    Vec2 way{std::cos(angle), -std::sin(angle)}, centre = shape.Bounds.Centre(),
                                                 half = shape.Bounds.Size() * 0.5f;
    // At Location 0 and 1 the band lies just outside the shape: half a size of 50 and a half band
    // of 10 move it 60 either way.
    float reach = std::abs(half.x * way.x) + std::abs(half.y * way.y) + width;
    Vec2 middle = centre + way * (reach * (2 * std::clamp(Location, 0.0f, 1.0f) - 1));
    // Two halves are needed because colours blend between vertices, and the brightest line needs
    // vertices of its own.
    AddHalf(shape, middle, way, width);
    AddHalf(shape, middle, way * -1, width);
    Mesh.Measure();
    return true;
}

// From the middle of the band to where its light ends.
void Shine::AddHalf(const UiMesh& shape, Vec2 middle, Vec2 way, float width) {
    UiMesh half = shape;
    CutMesh(half, middle, way);
    CutMesh(half, middle + way * width, way * -1);
    for (UiMesh::Vertex& vertex : half.Vertices) {
        eng::Colour light = Colour;
        // Full alpha at the middle, none at distance `width`.
        light.a *= 1 - Dot(vertex.At - middle, way) / width;
        vertex.Colour = Pack(light);
    }
    Mesh.Vertices.insert(Mesh.Vertices.end(), half.Vertices.begin(), half.Vertices.end());
}

}  // namespace eng
