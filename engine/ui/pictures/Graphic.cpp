/*
 * Packs and multiplies colours and builds the quads of a mesh. Vertices come in groups of four,
 * which CutMesh relies on.
 */
#include "engine/ui/pictures/Graphic.h"

namespace eng {

DESCRIBE(Graphic) {
    FIELDS(RayTarget);
}

uint32_t Pack(Colour c) {
    // Adding 0.5 rounds to the nearest: 0.5 becomes 128.
    auto byte = [](float v) { return uint32_t(std::clamp(v, 0.0f, 1.0f) * 255 + 0.5f); };
    return byte(c.r) | byte(c.g) << 8 | byte(c.b) << 16 | byte(c.a) << 24;
}
uint32_t Multiply(uint32_t a, uint32_t b) {
    if (b == 0xFFFFFFFF) return a;
    uint32_t out = 0;
    // Works on each channel alone; 127 rounds the quotient, and 255 leaves the other factor
    // unchanged.
    for (int shift = 0; shift < 32; shift += 8)
        out |= ((a >> shift & 255) * (b >> shift & 255) + 127) / 255 << shift;
    return out;
}

void UiMesh::Quad(Box at, Box uv, uint32_t colour, uint32_t page) {
    Vertices.push_back({at.Min, uv.Min, colour, page});
    Vertices.push_back({{at.Min.x, at.Max.y}, {uv.Min.x, uv.Max.y}, colour, page});
    Vertices.push_back({at.Max, uv.Max, colour, page});
    Vertices.push_back({{at.Max.x, at.Min.y}, {uv.Max.x, uv.Min.y}, colour, page});
}
void UiMesh::Measure() {
    // Starts at a vertex, so the bounds don't take in the pivot needlessly.
    Bounds = Vertices.empty() ? Box{} : Box{Vertices[0].At, Vertices[0].At};
    for (const Vertex& v : Vertices) {
        Bounds.Min = {std::min(Bounds.Min.x, v.At.x), std::min(Bounds.Min.y, v.At.y)};
        Bounds.Max = {std::max(Bounds.Max.x, v.At.x), std::max(Bounds.Max.y, v.At.y)};
    }
}

}  // namespace eng
