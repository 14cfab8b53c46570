/*
 * Builds meshes for sprites, plain rectangles and foreign textures. Image lays out one quad or up
 * to nine slices around the pivot, then cuts them down to the filled part and measures what is
 * left. Both classes compare their look with the last one and keep the mesh if nothing changed.
 */
#include "engine/ui/pictures/Image.h"

#include "engine/ui/pictures/Fill.h"

namespace eng {

DESCRIBE(Image) {
    FIELDS(Sprite, Colour, Sliced, KeepAspect, Fill, FillMethod, FillFromEnd, FillStart, FillSteps);
}
DESCRIBE(RawImage) {
    FIELDS(Texture, Colour, UvMin, UvMax);
}

LayoutSize Image::Measure(int axis, float) {
    if (!Sprite) return {};
    const Sides& border = Sprite->Border;
    bool sliced = Sliced && border != Sides{};
    float least = border.Sum(axis) / Sprite->PixelsPerUnit;
    // A sliced sprite can stretch, so it asks only for its borders: 20 pixels at 100 per unit make
    // 0.2.
    return {0, sliced ? least : Sprite->Size()[axis], 0};
}

bool Image::Rebuild(Vec2 size, Vec2 pivot, float pixelsPerUnit) {
    // The comparison includes the atlas epoch, so the mesh is also rebuilt after the atlas was
    // cleared.
    if (!_madeFor.Change(*this, size, pivot, pixelsPerUnit)) return false;
    Mesh.Vertices.clear();
    Vec2 min = pivot * size * -1;
    Box box{min, min + size};
    if (!Sprite) {
        Mesh.Quad(box, {Atlas::White(), Atlas::White()}, Pack(Colour), 0);
    } else {
        Vec2 natural = Sprite->Size();
        bool sliced = Sliced && Sprite->Border != Sides{};
        // A sprite of 50 by 50 in 200 by 100 gets scale 2, and KeepAspect leaves a margin of 50 on
        // the left and right.
        float scale = std::min(size.x / natural.x, size.y / natural.y);
        if (KeepAspect) {
            Vec2 margin = (size - natural * scale) * 0.5f;
            box = {box.Min + margin, box.Max - margin};
        }
        // Sprite pixels per drawn pixel. Slices keep their borders at natural size, hence scale 1.
        float shrink = Sprite->PixelsPerUnit / std::max((sliced ? 1 : scale) * pixelsPerUnit, 0.001f);
        const AtlasPicture& picture = Sprite->Picture(shrink);
        if (sliced) Slices(box, picture);
        else Mesh.Quad(box, picture.Uv, Pack(Colour), picture.Page);
    }
    CutToFill(box);
    Mesh.Measure();
    return true;
}

void Image::CutToFill(Box box) {
    float part = std::clamp(Fill, 0.0f, 1.0f);
    // With 4 steps, 0.7 becomes 2 / 4 = 0.5. The small addition keeps a product just under a whole
    // number from losing a step.
    if (float steps = float(FillSteps); steps > 0) part = std::floor(part * steps + 1e-5f) / steps;
    if (!(part > 0) || Colour.a <= 0)
        return Mesh.Vertices.clear();  // a transparent image only catches fingers
    if (part >= 1) return;
    if (FillMethod == FillMethods::Radial) return CutSector(Mesh, box.Centre(), FillStart, part, FillFromEnd);
    int axis = FillMethod == FillMethods::Horizontal ? 0 : 1;
    float length = box.Size()[axis] * part;
    Vec2 edge, normal;
    // For a box from -50 to 50 and a part of 0.25 the edge is at -25, and the normal keeps what
    // lies left of it.
    edge[axis] = FillFromEnd ? box.Max[axis] - length : box.Min[axis] + length;
    normal[axis] = FillFromEnd ? 1.0f : -1.0f;
    CutMesh(Mesh, edge, normal);
}

void Image::Slices(Box box, const AtlasPicture& picture) {
    const Sides& border = Sprite->Border;
    Vec2 size = box.Size(), pixels = Sprite->Size() * Sprite->PixelsPerUnit, uvSize = picture.Uv.Size();
    float at[2][4], uv[2][4];
    for (int axis : {0, 1}) {
        float low = axis == 0 ? border.Left : border.Bottom, high = axis == 0 ? border.Right : border.Top;
        float scale = 1 / Sprite->PixelsPerUnit, sum = (low + high) * scale;
        // Borders of 30 and 30 in a size of 40 become 20 each. Their texture parts stay whole, so
        // the border is squeezed and not cropped.
        if (sum > size[axis]) scale *= size[axis] / sum;  // no room for both borders: they shrink
        const float begin = box.Min[axis], end = box.Max[axis];
        const float places[4] = {begin, begin + low * scale, end - high * scale, end};
        const float parts[4] = {0, low / pixels[axis], 1 - high / pixels[axis], 1};
        std::copy_n(places, 4, at[axis]);
        for (int i = 0; i < 4; ++i) uv[axis][i] = picture.Uv.Min[axis] + uvSize[axis] * parts[i];
    }
    // Slices without area are left out, such as those of a missing border or of a middle that has
    // no room.
    for (int y = 0; y < 3; ++y)
        for (int x = 0; x < 3; ++x)
            if (at[0][x + 1] > at[0][x] && at[1][y + 1] > at[1][y])
                Mesh.Quad({{at[0][x], at[1][y]}, {at[0][x + 1], at[1][y + 1]}},
                          {{uv[0][x], uv[1][y]}, {uv[0][x + 1], uv[1][y + 1]}}, Pack(Colour), picture.Page);
}

bool RawImage::Rebuild(Vec2 size, Vec2 pivot, float) {
    // The texture id in `_drawn` starts at ~0u, so the first call gets past the comparison even
    // without a texture.
    Drawn now{Texture ? Texture->ShownId() : 0, Colour, UvMin, UvMax, size, pivot};
    if (now == _drawn) return false;
    _drawn = now;
    Mesh.Vertices.clear();
    Mesh.Texture = now.Texture;
    Vec2 min = pivot * size * -1;
    // Id 0 would mean the atlas, so nothing is drawn then.
    if (now.Texture != 0) Mesh.Quad({min, min + size}, {UvMin, UvMax}, Pack(Colour), 0);
    Mesh.Measure();
    return true;
}

}  // namespace eng
