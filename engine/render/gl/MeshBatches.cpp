#include "engine/render/gl/MeshBatches.h"

#include <stdexcept>
#include <tuple>

#include "engine/core/threads/Worker.h"
#include "engine/render/gl/GlMath.h"

namespace eng {

MeshBatches::MeshBatches() {
    glGenBuffers(1, &_instanceBuffer);
    _boneTexture = MakeTexture(GL_RGBA32F, kBoneRow, kBoneRows, GL_RGBA, GL_FLOAT, GL_NEAREST);
}
MeshBatches::~MeshBatches() {
    for (auto& [data, mesh] : _meshes) Delete(mesh);
    glDeleteTextures(1, &_boneTexture);
    glDeleteBuffers(1, &_instanceBuffer);
}

// ---- Meshes go to the GPU when they are first seen and leave it after their data
const MeshBatches::GpuMesh& MeshBatches::Find(const MeshRef& data) {
    GpuMesh& mesh = _meshes[data.get()];
    if (mesh.Vao && !mesh.Source.expired()) return mesh;
    Delete(mesh);  // of other data that lay at this address
    mesh.Source = data;
    mesh.Count = GLsizei(data->Indices.size());
    mesh.Number = ++_lastMesh;
    glGenVertexArrays(1, &mesh.Vao);
    glBindVertexArray(mesh.Vao);
    glGenBuffers(1, &mesh.Vertices);
    glBindBuffer(GL_ARRAY_BUFFER, mesh.Vertices);
    constexpr size_t kStride = sizeof(MeshVertex);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(data->Vertices.size() * kStride), data->Vertices.data(),
                 GL_STATIC_DRAW);
    auto at = [](size_t offset) { return reinterpret_cast<const void*>(offset); };
    SetAttribute(0, 3, kStride, offsetof(MeshVertex, Position), 0);
    SetAttribute(1, 3, kStride, offsetof(MeshVertex, Normal), 0);
    for (GLuint i : {2u, 3u, 4u}) glEnableVertexAttribArray(i);
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, GL_TRUE, kStride, at(offsetof(MeshVertex, Colour)));
    glVertexAttribIPointer(3, 4, GL_UNSIGNED_BYTE, kStride, at(offsetof(MeshVertex, Bone)));
    glVertexAttribPointer(4, 4, GL_UNSIGNED_BYTE, GL_TRUE, kStride, at(offsetof(MeshVertex, Weight)));
    glGenBuffers(1, &mesh.Indices);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, mesh.Indices);
    auto upload = [](const auto& indices) {
        glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indices.size() * sizeof indices[0]), indices.data(),
                     GL_STATIC_DRAW);
    };
    bool isSmall = data->Vertices.size() <= 65536;
    mesh.IndexType = isSmall ? GL_UNSIGNED_SHORT : GL_UNSIGNED_INT;
    if (isSmall) upload(std::vector<uint16_t>(data->Indices.begin(), data->Indices.end()));
    else upload(data->Indices);
    glBindVertexArray(0);
    return mesh;
}

void MeshBatches::Delete(GpuMesh& mesh) {
    glDeleteBuffers(1, &mesh.Vertices);
    glDeleteBuffers(1, &mesh.Indices);
    glDeleteVertexArrays(1, &mesh.Vao);
}

void MeshBatches::ForgetUnused() {
    _pictures.ForgetUnused();
    std::erase_if(_details, [](auto& one) { return one.second.Source.expired(); });
    for (auto i = _meshes.begin(); i != _meshes.end();) {
        bool gone = i->second.Source.expired();
        if (gone) Delete(i->second);
        i = gone ? _meshes.erase(i) : std::next(i);
    }
}

void MeshBatches::Begin() {
    if (_frames++ % 64 == 0) ForgetUnused();
    _instances.assign(1, {});  // the first one has no size: see Try
}

// ---- Instances
// The coarsest one whose faults are smaller than what can be seen.
const MeshRef& MeshBatches::DetailFor(const MeshRef& mesh, float finest, bool shadow) {
    Details& details = _details[mesh.get()];
    if (details.Source.expired()) {
        details = {.Source = mesh};
        details.Coming = Worker::Do([mesh] {
            return std::array{MakeDetails(*mesh, false), MakeDetails(*mesh, true)};
        });
    }
    if (details.Coming.valid() &&
        details.Coming.wait_for(std::chrono::seconds(0)) == std::future_status::ready)
        details.Ready = details.Coming.get();
    const MeshRef* best = &mesh;
    for (const MeshDetail& detail : details.Ready[shadow])
        if (detail.Error <= finest) best = &detail.Mesh;
    return *best;
}

static bool IsChosen(const DrawItem& item, MeshBatches::Choices choice) {
    if (!item.Mesh || item.Mesh->Indices.empty()) return false;
    if (choice == MeshBatches::Choices::Seen) return item.IsSeen;
    return item.CastsShadow && item.IsStill == (choice == MeshBatches::Choices::StillCasters);
}

MeshBatches::Box MeshBatches::BoxOf(const DrawItem& item) {
    if (item.Radius > 0) {
        float r = item.Radius;
        return {Convert(item.Centre), {{r, 0, 0}, {0, r, 0}, {0, 0, r}}};
    }
    Vec3 half = item.Mesh->Half;
    return {Convert(item.Place.Point(item.Mesh->Centre)),
            {Convert(item.Place.x * half.x), Convert(item.Place.y * half.y), Convert(item.Place.z * half.z)}};
}

// Leaves out what lies outside and appends the rest near to far, so that hidden pixels are not shaded; those
// about as far away with the same mesh share a draw. The ground and other huge things come last. Shadows need
// no order: one draw a mesh.
void MeshBatches::Collect(const std::vector<DrawItem>& items, const mat4& clip, float pixel, Choices choice,
                          List& batches) {
    bool shadow = choice != Choices::Seen;
    mat4 rows = glm::transpose(clip);
    vec4 planes[] = {rows[3] + rows[0], rows[3] - rows[0], rows[3] + rows[1], rows[3] - rows[1],
                     rows[3] + rows[2]};
    for (vec4& plane : planes) plane /= glm::length(vec3(plane));
    _order.clear();
    for (const DrawItem& item : items) {
        if (!IsChosen(item, choice)) continue;
        Box box = BoxOf(item);
        bool isSeen = std::all_of(std::begin(planes), std::end(planes), [&](const vec4& plane) {
            return glm::dot(vec3(plane), box.Centre) + plane.w > -box.Reach(vec3(plane));
        });
        if (!isSeen) continue;
        float depth = glm::dot(rows[3], vec4(box.Centre, 1)), nearest = depth - box.Reach(vec3(rows[3]));
        if (!shadow && item.SeenWithin > 0 && nearest > item.SeenWithin) continue;
        float scale = std::max({Length(item.Place.x), Length(item.Place.y), Length(item.Place.z)});
        float finest = pixel * (shadow ? 1 : std::max(nearest, 0.0f)) / std::max(scale, 1e-6f);
        const GpuMesh& mesh = Find(DetailFor(item.Mesh, finest, shadow));
        if (item.Mesh->Radius * scale > 30) depth += 1000;
        bool isBent = item.FirstBone >= 0;
        Steps step = shadow                     ? Steps::Plain
                     : item.IsBackdrop          ? Steps::Backdrop
                     : !item.Look               ? Steps::Plain
                     : item.Look->IsTransparent ? Steps::Transparent
                                                : Steps::Special;
        if (shadow) depth = float(mesh.Number);
        else if (step == Steps::Transparent) depth = -depth;  // from far to near
        else depth = std::floor(std::log2(std::max(depth, 1.0f)));
        _order.push_back({step, isBent, depth, &item, &mesh, box});
    }
    std::sort(_order.begin(), _order.end(), [](const Entry& a, const Entry& b) {
        return std::tie(a.Step, a.Key, a.Mesh->Number, a.Item) <
               std::tie(b.Step, b.Key, b.Mesh->Number, b.Item);
    });
    batches.clear();
    for (const Entry& entry : _order) Append(entry, batches);
}

void MeshBatches::Append(const Entry& entry, List& batches) {
    const Surface* look = entry.Step < Steps::Special ? nullptr : entry.Item->Look;
    const Batch* last = batches.empty() ? nullptr : &batches.back();
    if (!last || last->Mesh != entry.Mesh || last->Look != look || last->Step != entry.Step ||
        last->IsBent != entry.IsBent)
        batches.push_back({entry.Step, entry.IsBent, entry.Mesh, look, int(_instances.size()), 0,
                           entry.Around.Centre, entry.Around.Centre});
    Batch& batch = batches.back();
    ++batch.Count;
    const Box& box = entry.Around;
    vec3 half(box.Reach({1, 0, 0}), box.Reach({0, 1, 0}), box.Reach({0, 0, 1}));
    batch.Low = glm::min(batch.Low, box.Centre - half);
    batch.High = glm::max(batch.High, box.Centre + half);
    Instance& instance = _instances.emplace_back();
    SetRows(entry.Item->Place, instance.Row);
    instance.Tint = Convert(entry.Item->Tint);
    float fog = entry.Item->FogShare;
    instance.Extra = {entry.Item->IsBackdrop ? -fog : fog, float(entry.Item->FirstBone), 0, 0};
}

void MeshBatches::Upload(const std::vector<Affine>& bones) {
    if (_instances.empty()) return;
    glBindBuffer(GL_ARRAY_BUFFER, _instanceBuffer);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(_instances.size() * sizeof(Instance)), _instances.data(),
                 GL_STREAM_DRAW);
    glActiveTexture(GL_TEXTURE2);
    glBindTexture(GL_TEXTURE_2D, _boneTexture);
    if (bones.empty()) return;
    size_t lines = (bones.size() * 3 + kBoneRow - 1) / kBoneRow;
    if (lines > kBoneRows) throw std::runtime_error("too many bones in one frame");
    _bones.resize(lines * kBoneRow);
    for (size_t i = 0; i < bones.size(); ++i) {
        vec4 rows[3];
        SetRows(bones[i], rows);
        std::copy(rows, rows + 3, &_bones[i * 3]);
    }
    glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, kBoneRow, GLsizei(lines), GL_RGBA, GL_FLOAT, _bones.data());
}

// ---- Drawing
void MeshBatches::SetLook(const Surface& look, GlProgram& program) {
    auto set = [&](const char* name, vec4 v) { glUniform4f(program.Uniform(name), v.x, v.y, v.z, v.w); };
    set("uEmission", vec4(Linear(look.Emission), look.IsTransparent ? look.Tint.a : 1));
    set("uGround", vec4(Linear(look.Ground), look.Ground.a));
    set("uFade", {look.FadeHeight, look.FadeSmoothness, look.Clip, look.Dissolve});
    set("uPictureShift",
        {look.PictureScale.x, look.PictureScale.y, look.PictureOffset.x, look.PictureOffset.y});
    glActiveTexture(GL_TEXTURE3);
    GLuint picture = look.Picture ? _pictures.Find(look.Picture) : 0;
    if (picture) glBindTexture(GL_TEXTURE_2D, picture);
    set("uEdge", {look.Outline, look.Gloss, picture ? 1 : 0, look.ReceivesShadows ? 1 : 0});
}

void MeshBatches::Draw(const List& batches, Steps step, Programs& programs) {
    Draw(batches, step, programs, programs, {});
}

// Their numbers, counted from one, in four bits each.
static GLuint LampsNear(vec3 low, vec3 high, const std::vector<vec4>& lamps) {
    GLuint numbers = 0;
    for (size_t i = 0; i < lamps.size(); ++i) {
        vec3 place(lamps[i]);
        if (glm::distance(place, glm::clamp(place, low, high)) < lamps[i].w)
            numbers = numbers << 4 | GLuint(i + 1);
    }
    return numbers;
}

void MeshBatches::Draw(const List& batches, Steps step, Programs& lit, Programs& dark,
                       const std::vector<vec4>& lamps) {
    GlProgram* used = nullptr;
    for (const Batch& batch : batches) {
        if (batch.Step != step) continue;
        GLuint near = LampsNear(batch.Low, batch.High, lamps);
        Programs& programs = near ? lit : dark;
        GlProgram& program = batch.IsBent ? programs.Bent : programs.Rigid;
        if (std::exchange(used, &program) != &program) program.Use();
        glUniform1ui(program.Uniform("uLamps"), near);
        if (batch.Look) SetLook(*batch.Look, program);
        DrawInstances(*batch.Mesh, batch.First, batch.Count);
    }
}

void MeshBatches::DrawInstances(const GpuMesh& mesh, int first, int count) {
    glBindVertexArray(mesh.Vao);
    glBindBuffer(GL_ARRAY_BUFFER, _instanceBuffer);
    for (GLuint i = 0; i < 5; ++i)
        SetAttribute(5 + i, 4, sizeof(Instance), size_t(first) * sizeof(Instance) + i * sizeof(vec4), 1);
    ++gDrawCalls;
    glDrawElementsInstanced(GL_TRIANGLES, mesh.Count, mesh.IndexType, nullptr, count);
}

void MeshBatches::Try(const List& batches, Programs& programs) {
    if (batches.empty()) return;
    for (GlProgram* program : {&programs.Rigid, &programs.Bent}) {
        program->Use();
        DrawInstances(*batches.front().Mesh, 0, 1);
    }
}

}  // namespace eng
