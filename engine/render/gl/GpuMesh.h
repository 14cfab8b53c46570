// A mesh on the GPU with all its simpler forms.
#pragma once
#include <future>

#include "engine/render/gl/GlTools.h"
#include "engine/render/gl/MeshDetail.h"

namespace eng {

class GpuMesh {
public:
    explicit GpuMesh(const MeshRef&);
    ~GpuMesh();
    GpuMesh(const GpuMesh&) = delete;

    // The range of indices that make up one form.
    struct Form {
        float Error = 0;  // see MeshDetail
        GLsizei First = 0, Count = 0;
        bool operator==(const Form&) const = default;
    };
    // The simplest form whose error is smaller than `finest`.
    const Form& Find(float finest, bool shadow);
    void Draw(const Form&, int instances) const;

    bool IsGone() const { return _source.expired(); }  // nothing uses the mesh any more
    GLuint Vao() const { return _vao; }

    const unsigned Number;  // unique for each mesh

private:
    void Upload(const MeshData&, const MeshDetails&);
    void AddForms(const std::vector<MeshDetail>&, std::vector<Form>& to, std::vector<uint32_t>& indices);

    std::weak_ptr<const MeshData> _source;
    std::future<MeshDetails> _coming;  // the simpler forms, made by a worker once the mesh is seen
    GLuint _vao = 0, _vertices = 0, _indices = 0;
    GLenum _indexType = GL_UNSIGNED_SHORT;
    std::vector<Form> _seen, _shadow;  // from fine to coarse
};

}  // namespace eng
