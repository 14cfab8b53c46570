// The shadows of the sun: a fine map around the near part of what the camera sees and a coarse one around the
// rest. What stands still is drawn once and copied; only what moves is drawn in each frame.
#pragma once
#include "engine/render/gl/MeshBatches.h"

namespace eng {

struct GlEye {
    glm::mat4 View, Projection;
    glm::vec3 Place, Forward;
};

class ShadowMaps {
public:
    ShadowMaps() = default;
    ShadowMaps(int size, MeshBatches::Programs);

    // The values that the shaders need. Both maps share the rotation towards the light.
    std::array<glm::vec4, 3> Row{};
    std::array<glm::vec4, 2> Map{};  // fine and coarse: scale, x, y, metres to push along the normal
    std::array<float, 2> Depth{};    // where their depth begins
    float Split = 0, End = 0;

    void Prepare(const Frame&, const GlEye&, MeshBatches&);
    void Draw(MeshBatches&);
    GLuint Texture() const { return _maps.Depth; }

private:
    void Place(const GlEye&, const Light&);
    glm::mat4 ClipOf(int map) const;
    void DrawCasters(int map, MeshBatches&, const MeshBatches::List&);

    int _size = 0;
    GlTarget _maps, _still;  // fine and coarse side by side; _still has no moving objects
    MeshBatches::Programs _programs;
    struct Layer {
        glm::mat4 Clip{0};
        MeshBatches::List Still, Moving;
        uint64_t StillOnes = 0;  // the checksum of those that are drawn into it
        bool IsStale = true;     // its still shadows must be drawn anew
        bool IsDue = true;       // its moving ones are drawn in this frame
        bool HadMoving = true;   // there are moving ones in it from the last time
    };
    Layer _layers[2];
    unsigned _frames = 0;
};

}  // namespace eng
