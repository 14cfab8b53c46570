#include "engine/render/SkinnedMeshRenderer.h"

#include "engine/core/World.h"
#include "engine/core/log/Log.h"

namespace eng {

DESCRIBE(SkinnedMeshRenderer) {}

bool SkinnedMeshRenderer::Join(const SkinnedMeshRenderer& figure) {
    if (!Mesh || !Bones || !figure.Mesh || !figure.Bones) return false;
    if (Bones->Objects != figure.Bones->Objects || Mesh->ToBones != figure.Mesh->ToBones) return false;
    Bones = figure.Bones;
    return true;
}

void SkinnedMeshRenderer::Draw(Frame& frame) {
    if (!Mesh || !Bones || Bones->Objects.size() != Mesh->ToBones.size()) return MeshRenderer::Draw(frame);
    if (std::exchange(Bones->Frame, frame.Number) != frame.Number) AddBones(frame);
    DrawItem item{Mesh, {}, Tint, Bones->First, FogShare, IsBackdrop, CastsShadow};
    item.Centre = Bones->Centre;
    item.Radius = Bones->Radius + Mesh->Reach;
    item.IsStill = Bones->StillFor >= kStill;
    Add(frame, std::move(item));
}

void SkinnedMeshRenderer::AddBones(Frame& frame) {
    Bones->First = int(frame.Bones.size());
    Vec3 low, high, pose;
    for (size_t i = 0; i < Bones->Objects.size(); ++i) {
        const SceneObject* bone = Bones->Objects[i].Get();
        const Affine& place = (bone ? *bone : Obj()).World();
        frame.Bones.push_back(place * Mesh->ToBones[i]);
        Vec3 p = place.t;
        pose = pose + p + place.x + place.y * 2;
        if (i == 0) low = high = p;
        low = {std::min(low.x, p.x), std::min(low.y, p.y), std::min(low.z, p.z)};
        high = {std::max(high.x, p.x), std::max(high.y, p.y), std::max(high.z, p.z)};
    }
    Bones->Centre = (low + high) * 0.5f;
    Bones->Radius = Length(high - low) * 0.5f;
    Bones->StillFor = pose == Bones->Pose ? Bones->StillFor + 1 : 0;
    Bones->Pose = pose;
    if (CastsShadow) AddContactShade(frame, low, high);
}

// Darkens the ground below a body, which keeps light from it even where the sun doesn't reach.
void SkinnedMeshRenderer::AddContactShade(Frame& frame, Vec3 low, Vec3 high) const {
    constexpr float kAround = 0.7f, kDepth = 0.5f, kLargest = 3;  // metres
    Vec3 size = high - low;
    float wide = std::min(size.x + kAround, kLargest), deep = std::min(size.z + kAround, kLargest);
    Vec3 middle{Bones->Centre.x, low.y, Bones->Centre.z};
    frame.Stains.push_back(
        {{{wide, 0, 0}, {0, 0, deep}, {0, -kDepth, 0}, middle}, {0.05f, 0.05f, 0.08f, 0.45f}});
}

}  // namespace eng
