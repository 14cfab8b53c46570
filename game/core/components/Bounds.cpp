/*
 * Boxes are measured per renderer and then merged. SeenBox gives the world box of one renderer,
 * either from its bones or from its mesh vertices. GOBoundsCalculator joins these boxes along the
 * world's axes, while ManualBounds converts them to its object's own space, keeps the result in
 * Sizes and draws it from there.
 */
#include "game/core/components/Bounds.h"

#include "engine/render/MeshData.h"
#include "engine/render/SkinnedMeshRenderer.h"

DESCRIBE(ManualBounds) {
    METHODS(Calculate);
}

static void Grow(Bounds& box, Vec3 point) {
    box.Low = {std::min(box.Low.x, point.x), std::min(box.Low.y, point.y), std::min(box.Low.z, point.z)};
    box.High = {std::max(box.High.x, point.x), std::max(box.High.y, point.y), std::max(box.High.z, point.z)};
}

// The box of an animated figure surrounds its bones, as far as its skin reaches.
static Bounds SeenBox(MeshRenderer& renderer) {
    // Without a mesh, the result is a box of no size at the renderer's position.
    Bounds box{renderer.Obj().Position(), renderer.Obj().Position()};
    if (!renderer.Mesh) return box;
    auto* skinned = Cast<SkinnedMeshRenderer>(&renderer);
    bool isFigure = skinned && skinned->Bones && !skinned->Bones->Objects.empty();
    bool isFirst = true;
    auto add = [&](Vec3 point, float reach) {
        Vec3 around{reach, reach, reach};
        // The first point replaces the starting box, so the renderer's own position doesn't
        // stretch the result.
        if (std::exchange(isFirst, false)) box = {point, point};
        Grow(box, point - around);
        Grow(box, point + around);
    };
    if (isFigure)
        for (const Ref<SceneObject>& bone : skinned->Bones->Objects)
            add(bone->Position(), renderer.Mesh->Reach * renderer.Obj().Scale().y);
    else
        for (const MeshVertex& vertex : renderer.Mesh->Vertices)
            add(renderer.Obj().World().Point(vertex.Position), 0);
    return box;
}

Bounds GOBoundsCalculator::Calculate(const SceneObject& object) {
    // With no renderers below the object, this box of no size is the result.
    Bounds all{object.Position(), object.Position()};
    for (const Ref<MeshRenderer>& renderer : object.GetComponentsInChildren<MeshRenderer>()) {
        Bounds box = SeenBox(*renderer);
        Grow(all, box.Low);
        Grow(all, box.High);
    }
    return all;
}

// Each bit of the number picks High for one axis: 1 for x, 2 for y, 4 for z. Corner 5 is 4 + 1, so
// it has High x, Low y and High z.
static Vec3 Corner(const Bounds& box, int corner) {
    return {(corner & 1 ? box.High : box.Low).x, (corner & 2 ? box.High : box.Low).y,
            (corner & 4 ? box.High : box.Low).z};
}

void ManualBounds::Calculate() {
    Sizes = {};
    bool isFirst = true;
    for (const Ref<MeshRenderer>& renderer : Obj().GetComponentsInChildren<MeshRenderer>()) {
        Bounds box = SeenBox(*renderer);
        // All eight corners are needed, because the object may be turned against the world's axes,
        // and then two opposite corners wouldn't span the box in its own space.
        for (int corner = 0; corner < 8; ++corner) {
            Vec3 point = InversePoint(Obj().World(), Corner(box, corner));
            if (std::exchange(isFirst, false)) Sizes = {point, point};
            Grow(Sizes, point);
        }
    }
}

void ManualBounds::Draw(Frame& frame) {
    constexpr float kWidth = 0.006f;  // metres
    constexpr Colour kColour{1, 0.76f, 0.2f, 1};
    if (Sizes.Low == Sizes.High) return;
    // An edge is drawn only from the corner whose bit is clear, so each of the 12 edges appears
    // once. Corner 1, for example, leads to 3 and 5 but not back to 0.
    for (int corner = 0; corner < 8; ++corner)
        for (int side : {1, 2, 4})  // edges to the corners that differ in one coordinate
            if (!(corner & side))
                frame.Lines.push_back({Obj().World().Point(Corner(Sizes, corner)),
                                       Obj().World().Point(Corner(Sizes, corner | side)), kWidth, kColour,
                                       kColour, 0});
}
