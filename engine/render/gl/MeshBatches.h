// Meshes on the GPU, and the instances of them that a frame draws.
#pragma once
#include <glm/glm.hpp>
#include <unordered_map>

#include "engine/assets/Texture.h"
#include "engine/render/Frame.h"
#include "engine/render/gl/GpuMesh.h"

namespace eng {

class MeshBatches {
public:
    // The steps in which meshes are drawn, in their order.
    enum class Steps { Plain, Backdrop, Special, Transparent };
    // Which items to collect: all visible ones, or the shadow casters that stand still or move.
    enum class Choices { Seen, StillCasters, MovingCasters };
    // Meshes with bones have a program of their own: software drivers run both sides of a branch.
    struct Programs {
        GlProgram Rigid, Bent;
        GlProgram Ground;  // for the ground, where it has no Look
    };

private:
    struct Batch {
        Steps Step;
        bool IsBent, IsGround;
        const GpuMesh* Mesh;
        GpuMesh::Form Form;
        const Surface* Look;  // null for plain surfaces
        int First, Count;
        glm::vec3 Low, High;  // a box around all instances
    };

public:
    using List = std::vector<Batch>;

    MeshBatches();
    ~MeshBatches();
    MeshBatches(const MeshBatches&) = delete;
    MeshBatches& operator=(const MeshBatches&) = delete;

    void Begin();  // call it first in each frame; it invalidates the last frame's lists
    // Fills the list with the items that `clip` shows. `pixel`: metres that a pixel covers at a distance of
    // one metre; on a shadow map, at any distance.
    void Collect(const std::vector<DrawItem>&, const glm::mat4& clip, float pixel, Choices, List& to);
    void Upload(const std::vector<Affine>& bones);  // after the last list
    void Draw(const List&, Steps, Programs&);
    // `lit` draws what lamps shine on, `dark` draws the rest. Each lamp is given by its place and range.
    void Draw(const List&, Steps, Programs& lit, Programs& dark, const std::vector<glm::vec4>& lamps);

private:
    // Around an item, in the world.
    struct Box {
        glm::vec3 Centre, Axes[3];  // from there to the sides
        float Reach(glm::vec3 direction) const {
            return std::fabs(glm::dot(Axes[0], direction)) + std::fabs(glm::dot(Axes[1], direction)) +
                   std::fabs(glm::dot(Axes[2], direction));
        }
    };
    static Box BoxOf(const DrawItem&);
    struct Entry {
        Steps Step;
        bool IsBent, IsGround;
        float Key;
        const DrawItem* Item;
        const GpuMesh* Mesh;
        GpuMesh::Form Form;
        Box Around;
    };
    GpuMesh& Find(const MeshRef&);
    void ForgetUnused();
    void AddSeen(const DrawItem&, const Box&, const glm::vec4& toDepth, float pixel);
    void AddCaster(const DrawItem&, const Box&, float pixel);
    void Append(const Entry&, List&);
    void DrawInstances(const Batch&);
    void SetLook(const Surface&, GlProgram&);

    std::unordered_map<const MeshData*, std::unique_ptr<GpuMesh>> _meshes;
    GlPictures _pictures{true};  // on surfaces
    Texture _white;              // surfaces without a picture use it: no texture would need another program
    const bool _drawsInSoftware = DrawsInSoftware();
    int _unflushed = 0;  // triangles
    unsigned _frames = 0;
    GLuint _instanceBuffer = 0, _boneTexture = 0;
    size_t _apart = 0;  // bytes between two values of an instance
    // Kept from frame to frame only to reuse their memory. For each instance: three rows of its place; its
    // tint; its share of fog, below 0 for a backdrop, and its first bone.
    std::array<std::vector<glm::vec4>, 5> _instances;
    std::vector<Entry> _order;
    std::vector<glm::vec4> _bones;
};

}  // namespace eng
