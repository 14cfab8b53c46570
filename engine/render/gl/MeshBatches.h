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
    // What a picture is made of: all that is seen, or those that cast shadows, standing still or not.
    enum class Choices { Seen, StillCasters, MovingCasters };
    // One program for what has bones, one for what has none: processors that draw take both ways of a branch.
    struct Programs {
        GlProgram Rigid, Bent;
        GlProgram Ground;  // of plain things
    };

private:
    struct Batch {
        Steps Step;
        bool IsBent, IsGround;
        const GpuMesh* Mesh;
        GpuMesh::Form Form;
        const Surface* Look;  // of those that are not plain
        int First, Count;
        glm::vec3 Low, High;  // a box around all of them
    };

public:
    using List = std::vector<Batch>;

    MeshBatches();
    ~MeshBatches();
    MeshBatches(const MeshBatches&) = delete;
    MeshBatches& operator=(const MeshBatches&) = delete;

    void Begin();  // of a frame: all lists of the last one are void
    // Fills the list with what `clip` shows. `pixel`: metres that one covers, one metre away; on a shadow
    // map, everywhere.
    void Collect(const std::vector<DrawItem>&, const glm::mat4& clip, float pixel, Choices, List& to);
    void Upload(const std::vector<Affine>& bones);  // after the last list
    void Draw(const List&, Steps, Programs&);
    // Programs for what lamps shine on, and for the rest. A lamp: its place and range.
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
    void Append(const Entry&, List&);
    void DrawInstances(const Batch&);
    void SetLook(const Surface&, GlProgram&);

    std::unordered_map<const MeshData*, std::unique_ptr<GpuMesh>> _meshes;
    GlPictures _pictures{true};  // on surfaces
    Texture _white;              // for surfaces without: no texture would need another program
    const bool _drawsInSoftware = DrawsInSoftware();
    int _unflushed = 0;  // triangles
    unsigned _frames = 0;
    GLuint _instanceBuffer = 0, _boneTexture = 0;
    size_t _apart = 0;  // bytes between two values of an instance
    // Kept from frame to frame only for their memory. Of each instance: three rows of its place; its tint;
    // its share of fog, below 0 for a backdrop, and its first bone.
    std::array<std::vector<glm::vec4>, 5> _instances;
    std::vector<Entry> _order;
    std::vector<glm::vec4> _bones;
};

}  // namespace eng
