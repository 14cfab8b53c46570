// A mesh that bends with bones. A ModelInstance makes one for each part of a figure.
#pragma once
#include "engine/render/MeshRenderer.h"

namespace eng {

class SkinnedMeshRenderer : public MeshRenderer {
    COMPONENT(SkinnedMeshRenderer, MeshRenderer)
public:
    SkinnedMeshRenderer() { FogShare = 0.45f; }
    // All parts of a figure share it. Without bones the mesh keeps the pose in which it was modelled.
    struct SharedBones {
        std::vector<Ref<SceneObject>> Objects;  // one for each bone of the meshes

        uint64_t Frame = ~0ull;  // the last frame that contains these bones
        int First = 0;           // the first bone's index in that frame's list
        Vec3 Centre;             // of a sphere around them
        float Radius = 0;
        Vec3 Pose;         // a checksum: it changes when a bone moves or turns
        int StillFor = 0;  // frames without movement: the dead keep their shadow
    };
    std::shared_ptr<SharedBones> Bones;

    // Joins that figure. Returns false and changes nothing when the mesh was made for other bones.
    bool Join(const SkinnedMeshRenderer& figure);

    void Draw(Frame&) override;

private:
    void AddBones(Frame&);
    void AddContactShade(Frame&, Vec3 low, Vec3 high) const;
};

}  // namespace eng
