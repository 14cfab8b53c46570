/*
 * Two square maps lie side by side in one depth texture, and a second texture of the same layout
 * keeps the still casters alone. Prepare places the maps, compares them with the last frame and
 * collects what must be drawn; Draw relies on those flags and lists, so it comes second. A size of
 * 0 or less turns shadows off: End becomes 0 and both return early.
 */
#include "engine/render/gl/ShadowMaps.h"

#include <cstring>
#include <glm/gtc/matrix_transform.hpp>

#include "engine/render/gl/GlMath.h"

namespace eng {

static GlTarget MakeMaps(int size) {
    GlTarget maps(size * 2, size, GlTarget::kCoarseDepth);  // a resolution of 5 mm is enough
    glBindTexture(GL_TEXTURE_2D, maps.Depth);
    // With comparison on, linear filtering blends the results of neighbouring depth tests, which
    // softens the edges.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_FUNC, GL_LEQUAL);
    return maps;
}

ShadowMaps::ShadowMaps(int size, MeshBatches::Programs programs)
    : _size(size), _programs(std::move(programs)) {
    _maps = MakeMaps(size);
    _still = MakeMaps(size);
}

// Each map is a square around a sphere, so that its size doesn't change when the camera turns, and seldom
// when the lens narrows. It moves in steps of an eighth: between two steps, still objects needn't be drawn
// again and shadow edges don't swim.
void ShadowMaps::Place(const GlEye& eye, const Light& light) {
    constexpr float kStep = 0.125f;
    Split = light.ShadowNear;
    End = _size > 0 ? light.ShadowFar : 0;
    vec3 direction = glm::normalize(Convert(light.Direction));
    // An up vector parallel to the light would give lookAt a zero cross product and a broken
    // matrix.
    vec3 up = std::fabs(direction.y) > 0.999f ? vec3(0, 0, 1) : vec3(0, 1, 0);
    // Transposed, the columns turn[0] and turn[1] are the map's right and up axes in the world.
    mat4 turn = glm::transpose(glm::lookAt(vec3(0), direction, up));
    vec2 lens(1 / eye.Projection[0][0], 1 / eye.Projection[1][1]);
    // The squared tangent of the angle to a corner of the picture, rounded up to fifths so that
    // small zooms keep the radius: 1.316 becomes 1.4.
    float spread = std::ceil(glm::dot(lens, lens) * 5) / 5, depth = 150;
    for (int i : {0, 1}) {
        // The coarse map starts at half of ShadowNear, so the two overlap.
        float from = i == 0 ? 0 : light.ShadowNear * 0.5f, to = i == 0 ? light.ShadowNear : light.ShadowFar;
        // This point is equally far from the near and far corners of the view, unless it would lie
        // beyond `to`. For 0 to 20 metres and a spread of 0.6 it is at 16, and the radius is
        // sqrt(16 + 240) = 16. The last factor makes that 17, as rounding moves the centre by up
        // to half a step along each axis.
        float middle = std::min(to, (from + to) * 0.5f * (1 + spread));
        float radius = std::sqrt((to - middle) * (to - middle) + to * to * spread) * (1 + kStep / 2);
        vec4 centre(eye.Place + eye.Forward * middle, 0);
        vec2 at(glm::dot(turn[0], centre), glm::dot(turn[1], centre));
        at = glm::round(at / (radius * kStep)) * (radius * kStep);
        float texel = 2 * radius / float(std::max(1, _size));
        Map[i] = vec4(1 / radius, -at / radius, texel * 2.2f);
    }
    Row[0] = turn[0];
    Row[1] = turn[1];
    Row[2] = -turn[2] / depth;
    // Steps of 50 metres keep the matrix equal while the eye moves a little. A height of 130
    // towards the light rounds to 150 and gives 1.
    Depth.fill(std::round(glm::dot(vec3(turn[2]), eye.Place) / 50) * 50 / depth);
}

mat4 ShadowMaps::ClipOf(int map) const {
    const vec4& place = Map[map];
    // glm takes columns, so the rows are passed as such and transposed.
    return glm::transpose(mat4(Row[0] * place.x + vec4(0, 0, 0, place.y),
                               Row[1] * place.x + vec4(0, 0, 0, place.z), Row[2] + vec4(0, 0, 0, Depth[map]),
                               vec4(0, 0, 0, 1)));
}

// Does a map show nearly the same at both places?
static bool AreNear(const vec4& a, const vec4& b) {
    // Dividing by the scale gives metres again. At a radius of 40, centres less than 10 metres
    // apart pass.
    vec2 way = vec2(a.y, a.z) / a.x - vec2(b.y, b.z) / b.x;
    return glm::length(way) * a.x < 0.25f && std::fabs(b.x / a.x - 1) < 0.25f;
}

// A checksum of the still shadow casters and their places.
static uint64_t StillOnes(const std::vector<DrawItem>& items) {
    uint64_t sum = 0;
    for (const DrawItem& item : items) {
        if (!item.IsStill || !item.CastsShadow) continue;
        uint64_t hash = reinterpret_cast<uintptr_t>(item.Mesh.get()) + 1469598103934665603u, parts[8];
        vec4 ball(Convert(item.Centre), item.Radius);  // the place of an item with bones
        static_assert(sizeof parts == sizeof item.Place + sizeof ball);
        std::memcpy(parts, &item.Place, sizeof item.Place);
        std::memcpy(parts + 6, &ball, sizeof ball);
        for (uint64_t part : parts) {
            hash = (hash ^ part) * 1099511628211u;
            hash ^= hash >> 31;
        }
        // Unlike xor, a sum doesn't let two equal items cancel out.
        sum += hash;  // their order doesn't matter
    }
    return sum;
}

void ShadowMaps::Prepare(const Frame& frame, const GlEye& eye, MeshBatches& meshes) {
    // Place overwrites them, and the coarse map may have to go back to its old position.
    const auto rows = Row;  // these three: as in the last frame
    const auto maps = Map;
    const auto depths = Depth;
    Place(eye, frame.Lights);
    if (_size <= 0) return;
    uint64_t still = StillOnes(frame.Items);
    for (int i : {0, 1}) {
        Layer& layer = _layers[i];
        // Far shadows may move less smoothly, and wait while the near ones are drawn anew.
        bool mayWait = i == 1 && _layers[0].IsStale;
        if (mayWait && Row == rows && AreNear(Map[i], maps[i])) {
            Map[i] = maps[i];
            Depth[i] = depths[i];
        }
        float pixel = 2 / (Map[i].x * float(_size));
        mat4 clip = ClipOf(i);
        // The exchange stands first so that the new matrix is stored even when the checksum
        // decides.
        layer.IsStale = std::exchange(layer.Clip, clip) != clip || (still != layer.StillOnes && !mayWait);
        // Moving casters in the coarse map are renewed every fourth frame, unless it waits or is
        // stale.
        layer.IsDue = layer.IsStale || i == 0 || (_frames % 4 == 0 && !mayWait);
        if (layer.IsStale)
            meshes.Collect(frame.Items, layer.Clip, pixel, MeshBatches::Choices::StillCasters, layer.Still);
        if (layer.IsDue)
            meshes.Collect(frame.Items, layer.Clip, pixel, MeshBatches::Choices::MovingCasters, layer.Moving);
        // A layer that waits keeps its old checksum, so the change is still noticed in a later
        // frame.
        if (layer.IsStale) layer.StillOnes = still;
    }
    ++_frames;
}

void ShadowMaps::DrawCasters(int map, MeshBatches& meshes, const MeshBatches::List& casters) {
    glViewport(map * _size, 0, _size, _size);
    for (GlProgram* program : {&_programs.Rigid, &_programs.Bent}) {
        program->Use();
        glUniform4f(program->Uniform("uMap"), Map[map].x, Map[map].y, Map[map].z, Depth[map]);
    }
    meshes.Draw(casters, MeshBatches::Steps::Plain, _programs);
}

void ShadowMaps::Draw(MeshBatches& meshes) {
    if (_size <= 0) return;
    glDisable(GL_CULL_FACE);  // cloth and leaves have one layer
    glEnable(GL_POLYGON_OFFSET_FILL);
    // Pushes the casters slightly away from the light, or lit surfaces would shade themselves in
    // stripes.
    glPolygonOffset(1.2f, 0.5f);
    for (int i : {0, 1}) {
        Layer& layer = _layers[i];
        int left = i * _size, right = left + _size;
        if (layer.IsStale) {
            _still.Bind();
            // glClear ignores the viewport; without the scissor it would wipe the other map too.
            glEnable(GL_SCISSOR_TEST);
            glScissor(left, 0, _size, _size);
            glClear(GL_DEPTH_BUFFER_BIT);
            glDisable(GL_SCISSOR_TEST);
            DrawCasters(i, meshes, layer.Still);
        }
        if (!layer.IsDue) continue;
        // The copy also removes the moving casters of the last time. If there were none and the
        // still ones are unchanged, the map is already right. HadMoving may only be updated after
        // this test.
        if (layer.IsStale || layer.HadMoving) {
            glBindFramebuffer(GL_READ_FRAMEBUFFER, _still.Framebuffer);
            glBindFramebuffer(GL_DRAW_FRAMEBUFFER, _maps.Framebuffer);
            glBlitFramebuffer(left, 0, right, _size, left, 0, right, _size, GL_DEPTH_BUFFER_BIT, GL_NEAREST);
        }
        layer.HadMoving = !layer.Moving.empty();
        if (!layer.HadMoving) continue;
        _maps.Bind();
        DrawCasters(i, meshes, layer.Moving);
    }
    glEnable(GL_CULL_FACE);
    glDisable(GL_POLYGON_OFFSET_FILL);
}

}  // namespace eng
