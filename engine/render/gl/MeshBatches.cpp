/*
 * Turns a frame's items into instanced draw calls. Call Begin, then Collect for each list, then
 * Upload once, then Draw for each step. Collect drops items out of view, picks a form for each of
 * the others, sorts them and merges equal neighbours into batches. A batch holds just a range of
 * the instance arrays that all lists share, so the lists must be complete before Upload.
 */
#include "engine/render/gl/MeshBatches.h"

#include <stdexcept>
#include <tuple>

#include "engine/assets/Model.h"
#include "engine/render/gl/GlMath.h"

namespace eng {

MeshBatches::MeshBatches() {
    Model::PrepareMesh = MakeDetailsAhead;
    // Four pixels of four bytes each, all 255.
    _white.SetPixels({2, 2, std::vector<uint8_t>(16, 255)});
    glGenBuffers(1, &_instanceBuffer);
    _boneTexture = MakeTexture(GL_RGBA32F, kBoneRow, kBoneRows, GL_RGBA, GL_FLOAT, GL_NEAREST);
}
MeshBatches::~MeshBatches() {
    glDeleteTextures(1, &_boneTexture);
    glDeleteBuffers(1, &_instanceBuffer);
}

// A mesh is uploaded to the GPU when it is first seen, and removed after its MeshData is gone.
GpuMesh& MeshBatches::Find(const MeshRef& data) {
    std::unique_ptr<GpuMesh>& mesh = _meshes[data.get()];
    if (!mesh || mesh->IsGone()) mesh = std::make_unique<GpuMesh>(data);  // another mesh had this address
    return *mesh;
}

void MeshBatches::ForgetUnused() {
    _pictures.ForgetUnused();
    // This may delete meshes that the last frame's batches still point to, which is one reason why
    // Begin ends the life of those lists.
    std::erase_if(_meshes, [](auto& one) { return one.second->IsGone(); });
}

void MeshBatches::Begin() {
    // Waiting up to 64 frames does no harm, because Find replaces a mesh that is gone when its
    // address comes up again.
    if (_frames++ % 64 == 0) ForgetUnused();
    for (auto& values : _instances) values.clear();
}

static bool IsChosen(const DrawItem& item, MeshBatches::Choices choice) {
    // This comes first because BoxOf and the steps after it use the mesh unchecked.
    if (!item.Mesh || item.Mesh->Indices.empty()) return false;
    if (choice == MeshBatches::Choices::Seen) return item.IsSeen;
    return item.CastsShadow && item.IsStill == (choice == MeshBatches::Choices::StillCasters);
}

MeshBatches::Box MeshBatches::BoxOf(const DrawItem& item) {
    // A radius given by the item replaces the mesh's own box: radius 2 gives an upright cube that
    // reaches 2 metres from its centre to each side.
    if (item.Radius > 0) {
        float r = item.Radius;
        return {Convert(item.Centre), {{r, 0, 0}, {0, r, 0}, {0, 0, r}}};
    }
    Vec3 half = item.Mesh->Half;
    return {Convert(item.Place.Point(item.Mesh->Centre)),
            {Convert(item.Place.x * half.x), Convert(item.Place.y * half.y), Convert(item.Place.z * half.z)}};
}

void MeshBatches::Collect(const std::vector<DrawItem>& items, const mat4& clip, float pixel, Choices choice,
                          List& batches) {
    // glm stores columns, so the transposed matrix gives the fourth row, which yields a point's w.
    const vec4 toDepth = glm::transpose(clip)[3];
    const std::array<vec4, 5> sides = SidesOf(clip);
    _order.clear();
    for (const DrawItem& item : items) {
        if (!IsChosen(item, choice)) continue;
        Box box = BoxOf(item);
        bool isInView = std::all_of(sides.begin(), sides.end(), [&](const vec4& plane) {
            // An item is dropped only when its whole box is beyond a side. For the plane x + 5 and
            // a reach of 2, a centre at x = -6 stays (-1 > -2) and one at -7 goes. The planes
            // needn't have unit length, as both sides of the comparison grow alike.
            return glm::dot(vec3(plane), box.Centre) + plane.w > -box.Reach(vec3(plane));
        });
        if (!isInView) continue;
        if (choice == Choices::Seen) AddSeen(item, box, toDepth, pixel);
        else AddCaster(item, box, pixel);
    }
    // Append compares an entry with the last batch alone, so equal meshes and forms must be
    // neighbours. The item's address settles ties, which keeps items of one list in their order.
    std::sort(_order.begin(), _order.end(), [](const Entry& a, const Entry& b) {
        return std::tie(a.Step, a.Key, a.Mesh->Number, a.Form.First, a.Item) <
               std::tie(b.Step, b.Key, b.Mesh->Number, b.Form.First, b.Item);
    });
    batches.clear();
    for (const Entry& entry : _order) Append(entry, batches);
}

static float LargestScale(const Affine& place) {
    // The lower limit prevents a division by zero for an item scaled down to nothing.
    return std::max({Length(place.x), Length(place.y), Length(place.z), 1e-6f});
}

static MeshBatches::Steps StepOf(const DrawItem& item) {
    using Steps = MeshBatches::Steps;
    // A backdrop stays one even if it has a Look; Append then leaves the Look out.
    if (item.IsBackdrop) return Steps::Backdrop;
    if (!item.Look) return Steps::Plain;
    return item.Look->IsTransparent ? Steps::Transparent : Steps::Special;
}

// Items are drawn from near to far, so that hidden pixels are not shaded. Those with the same mesh at about
// the same distance share a draw call. The ground and other huge things come last. Transparent items are
// drawn from far to near. `toDepth` gives a point's distance from the eye.
void MeshBatches::AddSeen(const DrawItem& item, const Box& box, const vec4& toDepth, float pixel) {
    constexpr float kHuge = 30, kLast = 1000;  // metres
    // `nearest` is the depth of the box's closest point, so a large item is judged by its near
    // side and not by its centre.
    float depth = glm::dot(toDepth, vec4(box.Centre, 1)), nearest = depth - box.Reach(vec3(toDepth));
    if (item.SeenWithin > 0 && nearest > item.SeenWithin) return;
    // The size of a pixel there, in the mesh's own units: pixel 0.001, nearest 20 and scale 2 give
    // 0.01. Within the box it is 0, which asks for the finest form.
    float scale = LargestScale(item.Place), finest = pixel * std::max(nearest, 0.0f) / scale;
    if (item.Mesh->Radius * 2 < finest * 0.5f) return;  // it would only flicker
    // A huge thing at 10 metres counts as 1010 and gets key 9 instead of 3. If it is transparent,
    // the same shift makes it come first, behind the others.
    if (item.Mesh->Radius * scale > kHuge) depth += kLast;
    Steps step = StepOf(item);
    // Depths from 8 to just below 16 share key 3, and those below 2 share key 0. Transparent items
    // keep their exact depth, since blending depends on the order.
    float key = step == Steps::Transparent ? -depth : std::floor(std::log2(std::max(depth, 1.0f)));
    GpuMesh& mesh = Find(item.Mesh);
    // Ground with a Look is not marked as ground, because that program is for ground without one.
    _order.push_back({step, item.FirstBone >= 0, item.IsGround && step == Steps::Plain, key, &item, &mesh,
                      mesh.Find(finest, false), box});
}

// Shadows need no order, so each mesh is one draw call.
void MeshBatches::AddCaster(const DrawItem& item, const Box& box, float pixel) {
    float finest = pixel / LargestScale(item.Place);
    if (item.Mesh->Radius * 2 < finest) return;
    GpuMesh& mesh = Find(item.Mesh);
    // Ground is not marked here, so its shadow is drawn with the same programs as other meshes and
    // splits no batch.
    _order.push_back({Steps::Plain, item.FirstBone >= 0, false, float(mesh.Number), &item, &mesh,
                      mesh.Find(finest, true), box});
}

void MeshBatches::Append(const Entry& entry, List& batches) {
    // Plain surfaces and backdrops have no look here, so differing looks don't keep them from
    // sharing a batch.
    const Surface* look = entry.Step < Steps::Special ? nullptr : entry.Item->Look;
    const Batch* last = batches.empty() ? nullptr : &batches.back();
    // A new batch starts at the current end of the instance arrays, and its box starts as the
    // point at the item's centre.
    if (!last || last->Mesh != entry.Mesh || !(last->Form == entry.Form) || last->Look != look ||
        last->Step != entry.Step || last->IsBent != entry.IsBent || last->IsGround != entry.IsGround)
        batches.push_back({entry.Step, entry.IsBent, entry.IsGround, entry.Mesh, entry.Form, look,
                           int(_instances[0].size()), 0, entry.Around.Centre, entry.Around.Centre});
    Batch& batch = batches.back();
    ++batch.Count;
    const Box& box = entry.Around;
    // The reach along the world's axes turns a tilted box into an upright one that contains it.
    vec3 half(box.Reach({1, 0, 0}), box.Reach({0, 1, 0}), box.Reach({0, 0, 1}));
    batch.Low = glm::min(batch.Low, box.Centre - half);
    batch.High = glm::max(batch.High, box.Centre + half);
    vec4 rows[3];
    SetRows(entry.Item->Place, rows);
    float fog = entry.Item->FogShare;
    vec4 extra(entry.Item->IsBackdrop ? -fog : fog, entry.Item->FirstBone, 0, 0);
    // The five arrays grow together, so First and Count of a batch hold for each of them.
    size_t i = 0;
    for (vec4 value : {rows[0], rows[1], rows[2], Convert(entry.Item->Tint), extra})
        _instances[i++].push_back(value);
}

void MeshBatches::Upload(const std::vector<Affine>& bones) {
    size_t size = _instances[0].size() * sizeof(vec4);
    _apart = ApartInBuffer(size);
    glBindBuffer(GL_ARRAY_BUFFER, _instanceBuffer);
    // Asking for new storage without data spares the driver from waiting for draws that still read
    // the old one.
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(_apart * _instances.size()), nullptr, GL_STREAM_DRAW);
    for (size_t i = 0; i < _instances.size(); ++i)
        glBufferSubData(GL_ARRAY_BUFFER, GLintptr(_apart * i), GLsizeiptr(size), _instances[i].data());
    // The texture is bound even when the frame has no bones, so this must come before the return.
    glActiveTexture(GL_TEXTURE2);
    glBindTexture(GL_TEXTURE_2D, _boneTexture);
    if (bones.empty()) return;
    // A bone takes three texels, and the last line is rounded up: if a line had 1024 texels, 400
    // bones would need 1200, so two lines.
    size_t lines = (bones.size() * 3 + kBoneRow - 1) / kBoneRow;
    if (lines > kBoneRows) throw std::runtime_error("too many bones in one frame");
    // The upload below reads whole lines, so the array must be filled up to the end of the last
    // one.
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
    // White stands in while there is no picture to bind; the third part of uEdge tells the shader
    // which case it is.
    glBindTexture(GL_TEXTURE_2D, picture ? picture : _pictures.Find(_white.Id));
    set("uEdge", {look.Outline, look.Gloss, picture ? 1 : 0, look.ReceivesShadows ? 1 : 0});
}

void MeshBatches::Draw(const List& batches, Steps step, Programs& programs) {
    // Without lamps no batch is lit, so the second set of programs is the one that gets used.
    Draw(batches, step, programs, programs, {});
}

// The numbers of the lamps that reach the box, counted from one, in four bits each.
static GLuint LampsNear(vec3 low, vec3 high, const std::vector<vec4>& lamps) {
    // Lamps 1 and 3 give 0x13, and 0 means none. The 32 bits have room for eight lamps; a ninth
    // pushes out the first.
    GLuint numbers = 0;
    for (size_t i = 0; i < lamps.size(); ++i) {
        vec3 place(lamps[i]);
        // The clamped place is the box's nearest point to the lamp; for a lamp inside the box the
        // distance is 0.
        if (glm::distance(place, glm::clamp(place, low, high)) < lamps[i].w)
            numbers = numbers << 4 | GLuint(i + 1);
    }
    return numbers;
}

void MeshBatches::Draw(const List& batches, Steps step, Programs& lit, Programs& dark,
                       const std::vector<vec4>& lamps) {
    // Starting from null makes each call bind its first program, whatever was in use before.
    GlProgram* used = nullptr;
    for (const Batch& batch : batches) {
        if (batch.Step != step) continue;
        // The lamps are chosen for the batch's whole box, so an instance may get lamps that don't
        // reach it.
        GLuint near = LampsNear(batch.Low, batch.High, lamps);
        Programs& programs = near ? lit : dark;
        GlProgram& program = batch.IsBent ? programs.Bent : batch.IsGround ? programs.Ground : programs.Rigid;
        if (std::exchange(used, &program) != &program) program.Use();
        // Set for each batch, even when the program stays the same, because the lamps differ from
        // box to box.
        glUniform1ui(program.Uniform("uLamps"), near);
        if (batch.Look) SetLook(*batch.Look, program);
        DrawInstances(batch);
    }
}

void MeshBatches::DrawInstances(const Batch& batch) {
    glBindVertexArray(batch.Mesh->Vao());
    glBindBuffer(GL_ARRAY_BUFFER, _instanceBuffer);
    // Locations 0 to 4 belong to the mesh's vertices. The batch's start goes into the offset, 16
    // bytes for each instance: First 10 begins at byte 160 of each array.
    SetInstanceAttributes(5, 5, size_t(batch.First) * sizeof(vec4), _apart);
    batch.Mesh->Draw(batch.Form, batch.Count);
    if (!_drawsInSoftware) return;
    // A software driver's threads can fill the first triangles while this thread prepares the next, but they
    // start only at a flush. On a graphics processor a flush would interrupt the render pass.
    constexpr int kEnough = 8000;
    // Three indices make a triangle: 3000 indices and 4 instances add 4000, so the second such
    // call flushes.
    _unflushed += batch.Form.Count / 3 * batch.Count;
    if (_unflushed < kEnough) return;
    glFlush();
    _unflushed = 0;
}

}  // namespace eng
