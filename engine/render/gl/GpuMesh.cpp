/*
 * Holds one mesh in a vertex array, with the whole mesh and its simpler forms as ranges of one
 * index buffer. The constructor uploads the whole mesh at once, so it can be drawn while a worker
 * makes the simpler forms. Find collects the worker's result and uploads everything again, so it
 * too must run where the GL context is current.
 */
#include "engine/render/gl/GpuMesh.h"

#include <cstring>

#include "engine/core/threads/Worker.h"

namespace eng {

static unsigned NextNumber() {
    // Unlike an address, a number is not used again after its mesh is gone. The counter has no
    // lock, so meshes must be made on one thread.
    static unsigned last = 0;
    return ++last;
}

GpuMesh::GpuMesh(const MeshRef& mesh) : Number(NextNumber()), _source(mesh) {
    glGenVertexArrays(1, &_vao);
    for (GLuint* buffer : {&_vertices, &_indices}) glGenBuffers(1, buffer);
    std::optional<MeshDetails> ahead = TakeDetails(mesh);
    Upload(*mesh, ahead.value_or(MeshDetails()));
    if (ahead) return;
    _coming = Worker::Do([held = MeshRef(mesh)]() mutable {
        MeshRef source = std::move(held);  // else the future would keep the mesh alive
        return MakeDetails(*source);
    });
}
GpuMesh::~GpuMesh() {
    for (GLuint buffer : {_vertices, _indices}) glDeleteBuffers(1, &buffer);
    glDeleteVertexArrays(1, &_vao);
}

namespace {

// Stores each attribute of all vertices separately (see ApartInBuffer).
class Arrays {
public:
    std::vector<std::byte> Bytes;

    template <class T>
    size_t Add(const std::vector<MeshVertex>& own, const std::vector<MeshVertex>& added,
               T MeshVertex::*part) {
        size_t start = Bytes.size(), at = start;
        // The added vertices directly follow the mesh's own: with 100 own vertices, index 100
        // means the first added one.
        Bytes.resize(start + ApartInBuffer((own.size() + added.size()) * sizeof(T)));
        for (const auto* vertices : {&own, &added})
            for (const MeshVertex& vertex : *vertices) {
                std::memcpy(&Bytes[at], &(vertex.*part), sizeof(T));
                at += sizeof(T);
            }
        return start;
    }
};

}  // namespace

void GpuMesh::Upload(const MeshData& mesh, const MeshDetails& details) {
    Arrays arrays;
    auto add = [&](auto part) {
        // While a buffer is bound, GL takes this pointer as an offset in bytes into it.
        return reinterpret_cast<const void*>(arrays.Add(mesh.Vertices, details.Added, part));
    };
    glBindVertexArray(_vao);
    glBindBuffer(GL_ARRAY_BUFFER, _vertices);
    // GL notes the buffer and the offset here, not the contents, so the data may follow once the
    // last array is added.
    glVertexAttribPointer(0, 3, GL_FLOAT, GL_FALSE, 0, add(&MeshVertex::Position));
    glVertexAttribPointer(1, 3, GL_FLOAT, GL_FALSE, 0, add(&MeshVertex::Normal));
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, 0, add(&MeshVertex::Colour));
    bool hasBones = !mesh.ToBones.empty();
    if (hasBones) {
        // Bone numbers must reach the shader as integers, whereas weights are scaled from 0..255
        // to 0..1.
        glVertexAttribIPointer(3, 4, GL_UNSIGNED_BYTE, 0, add(&MeshVertex::Bone));
        glVertexAttribPointer(4, 4, GL_UNSIGNED_BYTE, GL_TRUE, 0, add(&MeshVertex::Weight));
    }
    for (GLuint i = 0; i < (hasBones ? 5u : 3u); ++i) glEnableVertexAttribArray(i);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(arrays.Bytes.size()), arrays.Bytes.data(), GL_STATIC_DRAW);

    std::vector<uint32_t> indices = mesh.Indices;
    Form whole{0, 0, GLsizei(indices.size())};
    // The whole mesh comes first with error 0, so Find has a form to return even without details.
    _seen = _shadow = {whole};
    AddForms(details.Seen, _seen, indices);
    AddForms(details.Shadow, _shadow, indices);
    // The vertex array remembers this binding, so it must be made while _vao is bound.
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _indices);
    auto upload = [](const auto& all) {
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(all.size() * sizeof all[0]), all.data(),
                     GL_STATIC_DRAW);
    };
    // 65536 vertices have indices up to 65535, the highest that 16 bits hold.
    bool isSmall = mesh.Vertices.size() + details.Added.size() <= 65536;
    _indexType = isSmall ? GL_UNSIGNED_SHORT : GL_UNSIGNED_INT;
    if (isSmall) upload(std::vector<uint16_t>(indices.begin(), indices.end()));
    else upload(indices);
    glBindVertexArray(0);
}

void GpuMesh::AddForms(const std::vector<MeshDetail>& details, std::vector<Form>& to,
                       std::vector<uint32_t>& indices) {
    for (const MeshDetail& detail : details) {
        // First is taken before the indices are added: after a whole mesh of 3000, a form of 900
        // is at 3000 and the next at 3900.
        to.push_back({detail.Error, GLsizei(indices.size()), GLsizei(detail.Indices.size())});
        indices.insert(indices.end(), detail.Indices.begin(), detail.Indices.end());
    }
}

const GpuMesh::Form& GpuMesh::Find(float finest, bool shadow) {
    // This asks without waiting. get() leaves the future invalid, so the result is uploaded once.
    if (_coming.valid() && _coming.wait_for(std::chrono::seconds(0)) == std::future_status::ready) {
        MeshDetails details = _coming.get();
        // Replaces both lists of forms, so callers should copy a Form they keep. Ranges copied
        // before stay right, as they cover the whole mesh, which is again at the start.
        if (MeshRef mesh = _source.lock()) Upload(*mesh, details);
    }
    const std::vector<Form>& forms = shadow ? _shadow : _seen;
    // Errors must rise along the list: with 0, 0.01 and 0.05, a `finest` of 0.03 gives the second
    // form.
    size_t best = 0;
    while (best + 1 < forms.size() && forms[best + 1].Error <= finest) ++best;
    return forms[best];
}

void GpuMesh::Draw(const Form& form, int instances) const {
    size_t size = _indexType == GL_UNSIGNED_SHORT ? 2 : 4;
    ++gDrawCalls;
    // GL wants bytes: index 3000 is at byte 6000 with 16-bit indices. The caller must have bound
    // Vao().
    glDrawElementsInstanced(GL_TRIANGLES, form.Count, _indexType,
                            reinterpret_cast<const void*>(size_t(form.First) * size), instances);
}

}  // namespace eng
