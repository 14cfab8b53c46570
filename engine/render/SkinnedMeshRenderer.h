// A mesh that bends with bones. A ModelInstance makes one for each part of a figure.
#pragma once
#include "engine/render/MeshRenderer.h"

namespace eng {

class SkinnedMeshRenderer : public MeshRenderer {
    COMPONENT(SkinnedMeshRenderer, MeshRenderer)
public:
    SkinnedMeshRenderer() { FogShare = 0.45f; }
    // All parts of a figure share it. Without one the mesh stands as it was made.
    struct SharedBones {
        std::vector<Ref<SceneObject>> Objects;  // one for each bone of the meshes

        uint64_t Frame = ~0ull;  // the last one that has them
        int First = 0;           // in its list
        Vec3 Centre;             // of a sphere around them
        float Radius = 0;
        Vec3 Pose;         // another one for other places and turns of the bones
        int StillFor = 0;  // frames: the dead lie in peace
    };
    std::shared_ptr<SharedBones> Bones;

    // Becomes a part of that figure. False, and nothing changes, where its mesh was made for other bones.
    bool Join(const SkinnedMeshRenderer& figure);

    void Draw(Frame&) override;

private:
    void AddBones(Frame&);
    void AddContactShade(Frame&, Vec3 low, Vec3 high) const;
};

}  // namespace eng
